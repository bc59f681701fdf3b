/** Browsers get one file of each picture: the one for the sharpest screens, at the size of the plain one. */
module.exports = (asset) => ({ ...asset, files: asset.files.slice(-1), scales: [1] })
