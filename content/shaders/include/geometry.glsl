// What every vertex shader is given, and the way from a mesh to the screen.

layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aColor;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aExtra;  // Of a mesh: gloss and glow. Of dynamic geometry: whatever its maker put there.
layout(location = 4) in vec3 aNormal;
layout(location = 5) in vec4 aJoints;
layout(location = 6) in vec4 aWeights;

// Per instance: the rows of the object-to-world matrix, and a colour to multiply by.
layout(location = 7) in vec4 aRowX;
layout(location = 8) in vec4 aRowY;
layout(location = 9) in vec4 aRowZ;
layout(location = 10) in vec4 aTint;

layout(location = 11) in vec3 aSwell;  // Of a skinned mesh: its normal, smoothed across creases.

uniform mat4 _ViewProjection;
uniform vec3 _CameraPosition;
uniform vec2 _TargetSize;  // Pixels.
uniform float _Clock;      // Seconds of game time, paced by _UpdateSpeed.

#ifdef SKINNED
uniform vec4 _JointRows[3 * MAX_JOINTS];

mat3x4 JointMatrix(float joint) {
    int row = 3 * int(joint);
    return mat3x4(_JointRows[row], _JointRows[row + 1], _JointRows[row + 2]);
}

mat3x4 ObjectToWorld() {
    return JointMatrix(aJoints.x) * aWeights.x + JointMatrix(aJoints.y) * aWeights.y +
           JointMatrix(aJoints.z) * aWeights.z + JointMatrix(aJoints.w) * aWeights.w;
}
#else
mat3x4 ObjectToWorld() {
    return mat3x4(aRowX, aRowY, aRowZ);
}
#endif

// Zero stays zero, so that a joint scaled to nothing collapses cleanly.
vec3 Unit(vec3 direction) {
    return direction * inversesqrt(max(dot(direction, direction), 1e-12));
}

vec3 WorldPosition(mat3x4 toWorld) {
    return vec4(aPosition, 1.0) * toWorld;
}

vec3 WorldNormal(mat3x4 toWorld) {
    return Unit(vec4(aNormal, 0.0) * toWorld);
}

vec4 ToClip(vec3 world) {
    return _ViewProjection * vec4(world, 1.0);
}
