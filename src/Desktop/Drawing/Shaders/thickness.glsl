// How thick sauce lies: strokes.frag lays one stroke after the other, and sauce.frag reads what they come to.
const float STRENGTH = 3.0, FALL = 3.4, REACH = 1.5;

// What a stroke covers, by the square of the distance from it in radii.
float coverAt(float far) { return 1.0 - exp(-STRENGTH * (exp(-FALL * far) - exp(-FALL * REACH * REACH))); }

// 0 at the edge of the sauce, 1 in the middle of a single drop, more where many lie.
float thicknessOf(float cover) { return 1.0 + log(-log(1.0 - clamp(cover, 0.0001, 0.9985)) / STRENGTH) / FALL; }
