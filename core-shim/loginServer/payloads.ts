/*
 * Describes with zod schemas the bodies inside the login server's envelopes. The envelope schemas
 * leave `data` and `results` unknown, so a body has to go through its own schema as a separate
 * step. Fields for bytes, dates and boxes reuse shared schemas, and one bad nested value fails the
 * whole body. `z.object` drops keys that it doesn't list, so a new field is lost until it is added
 * here.
 */
import * as z from 'zod/mini'

import { asBase32, asBase64, asDate } from './bytes'
import { asQuestionChoice, asRecovery2Auth, asZelkBox, asZelkLobbyReply, asZelkLobbyRequest, asZelkPendingVoucher, asZelkSnrp } from './records'

// What a request carries as `data` or a reply as `results`.

export const asChangeOtpPayload = z.object({
  otpTimeout: z._default(z.number(), 7 * 24 * 60 * 60),
  otpKey: asBase32,
})

export const asChangePasswordPayload = z.object({
  passwordAuth: asBase64,
  passwordAuthBox: asZelkBox,
  passwordAuthSnrp: asZelkSnrp,
  passwordBox: asZelkBox,
  passwordKeySnrp: asZelkSnrp,
})

/**
 * Only the text box is required. Nothing here ties the other four together, so a body with just
 * some of them passes too.
 */
export const asChangePin2Payload = z.object({
  pin2Id: z.optional(asBase64),
  pin2Auth: z.optional(asBase64),
  pin2Box: z.optional(asZelkBox),
  pin2KeyBox: z.optional(asZelkBox),
  pin2TextBox: asZelkBox,
})

export const asChangeRecovery2Payload = z.object({
  recovery2Id: asBase64,
  recovery2Auth: asRecovery2Auth,
  recovery2Box: asZelkBox,
  recovery2KeyBox: asZelkBox,
  question2Box: asZelkBox,
})

export const asChangeSecretPayload = z.object({
  loginAuthBox: asZelkBox,
  loginAuth: asBase64,
})

export const asChangeVouchersPayload = z.object({
  approvedVouchers: z.optional(z.array(z.string())),
  rejectedVouchers: z.optional(z.array(z.string())),
})

/**
 * An absent `newSyncKeys` decodes to an empty list, so readers can loop over it without a check;
 * null is still refused.
 */
export const asCreateKeysPayload = z.object({
  keyBoxes: z.array(asZelkBox),
  newSyncKeys: z._default(z.array(z.string()), []),
})

/**
 * Loose, so keys beyond these three are kept, but they pass through unchecked and unconverted.
 */
export const asCreateLoginPayload = z.looseObject({
  appId: z.string(),
  loginId: asBase64,
  parentBox: z.optional(asZelkBox),
})

export const asLobbyPayload = z.object({
  request: asZelkLobbyRequest,
  replies: z.array(asZelkLobbyReply),
})

/** A login with those below it. */
export const asLoginPayload = z.object({
  appId: z.string(),
  created: asDate,
  loginId: asBase64,
  userId: z.optional(asBase64),
  // A getter, because the schema refers to itself: a plain property would read `asLoginPayload`
  // before it is initialised and throw a ReferenceError.
  get children() {
    return z.optional(z.array(asLoginPayload))
  },
  parentBox: z.optional(asZelkBox),
  otpKey: z.optional(asBase32),
  otpResetDate: z.optional(asDate),
  otpTimeout: z.optional(z.number()),
  passwordAuthBox: z.optional(asZelkBox),
  passwordAuthSnrp: z.optional(asZelkSnrp),
  passwordBox: z.optional(asZelkBox),
  passwordKeySnrp: z.optional(asZelkSnrp),
  pin2Box: z.optional(asZelkBox),
  pin2KeyBox: z.optional(asZelkBox),
  pin2TextBox: z.optional(asZelkBox),
  question2Box: z.optional(asZelkBox),
  recovery2Box: z.optional(asZelkBox),
  recovery2KeyBox: z.optional(asZelkBox),
  loginAuthBox: z.optional(asZelkBox),
  pendingVouchers: z._default(z.array(asZelkPendingVoucher), []),
  keyBoxes: z.optional(z.array(asZelkBox)),
  mnemonicBox: z.optional(asZelkBox),
  rootKeyBox: z.optional(asZelkBox),
  syncKeyBox: z.optional(asZelkBox),
})

/**
 * Thanks to the defaults, an entry with nothing but a `loginId` decodes to no pending reset, no
 * vouchers and no corrupt recovery.
 */
export const asMessagesPayload = z.array(
  z.object({
    loginId: asBase64,
    otpResetPending: z._default(z.boolean(), false),
    pendingVouchers: z._default(z.array(asZelkPendingVoucher), []),
    recovery2Corrupt: z._default(z.boolean(), false),
  }),
)

export const asOtpResetPayload = z.object({ otpResetDate: asDate })

export const asQuestionChoicesPayload = z.array(asQuestionChoice)

export const asRecovery2InfoPayload = z.object({ question2Box: asZelkBox })

export const asUsernameInfoPayload = z.object({
  passwordAuthSnrp: z.optional(asZelkSnrp),
  questionBox: z.optional(asZelkBox),
  questionKeySnrp: z.optional(asZelkSnrp),
  recoveryAuthSnrp: z.optional(asZelkSnrp),
})
