/*
 * Holds the zod schemas for the request and reply envelopes of the login server and for the
 * records that its payloads share. `parseReply` decodes the reply envelope first; the smaller
 * records are nested in the payload schemas.
 */
import * as z from 'zod/mini'

import { asBase16, asBase64, asDate } from './bytes'

/** Something encrypted. */
export const asZelkBox = z.object({
  encryptionType: z.number(),
  data_base64: z.string(),
  iv_hex: z.string(),
})

/** How a key is derived. */
export const asZelkSnrp = z.object({
  salt_hex: asBase16,
  n: z.number(),
  r: z.number(),
  p: z.number(),
})

/** A login from another device that waits for approval. */
export const asZelkPendingVoucher = z.object({
  voucherId: z.string(),
  activates: asDate,
  created: asDate,
  ip: z.string(),
  ipDescription: z.string(),
  deviceDescription: z.optional(z.string()),
})

/**
 * A category outside these five fails the question, and with it the whole list that it came in.
 */
export const asQuestionChoice = z.object({
  min_length: z.number(),
  category: z.enum(['address', 'must', 'numeric', 'recovery2', 'string']),
  question: z.string(),
})

export const asRecovery2Auth = z.array(asBase64)

/**
 * Loose on both levels, so extra fields of the request and of `loginRequest` survive decoding.
 */
export const asZelkLobbyRequest = z.looseObject({
  loginRequest: z.optional(z.looseObject({ appId: z.string() })),
  publicKey: asBase64,
  timeout: z.optional(z.number()),
})

export const asZelkLobbyReply = z.object({
  publicKey: asBase64,
  box: asZelkBox,
})

/**
 * Every field is optional, so even an empty object passes, and no combination of credentials is
 * enforced. `data` is taken as it is: its own payload schema must be applied separately.
 */
export const asLoginRequestBody = z.object({
  data: z.optional(z.unknown()),
  deviceDescription: z.optional(z.string()),
  otp: z.optional(z.string()),
  voucherId: z.optional(z.string()),
  voucherAuth: z.optional(asBase64),
  loginId: z.optional(asBase64),
  loginAuth: z.optional(asBase64),
  userId: z.optional(asBase64),
  passwordAuth: z.optional(asBase64),
  pin2Id: z.optional(asBase64),
  pin2Auth: z.optional(asBase64),
  recovery2Id: z.optional(asBase64),
  recovery2Auth: z.optional(asRecovery2Auth),
  loginIds: z.optional(z.array(asBase64)),
  otpResetAuth: z.optional(z.string()),
  did: z.optional(z.string()),
  l1: z.optional(asBase64),
  lp1: z.optional(asBase64),
  lpin1: z.optional(asBase64),
  lra1: z.optional(asBase64),
  recoveryAuth: z.optional(asBase64),
})

export const asLoginResponseBody = z.object({
  results: z.optional(z.unknown()),
  status_code: z.number(),
  message: z.string(),
})
