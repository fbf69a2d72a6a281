// What makes a thing part of the world: it bends with the track and fades into the fog.
#pragma bends

#include "geometry.glsl"
#include "low_sky.glsl"

uniform vec3 _BendPivot;
uniform vec3 _BendPerSquareUnit;
uniform vec3 _LowerFogColor;
uniform vec3 _UpperFogColor;
uniform float _UpperFogStart = 1;  // The sine of the angle above the horizon at which it has its full colour.
uniform vec2 _FogRamp;  // Fog is x * distance + y.
uniform vec4 _AlphaBlendingParams = vec4(0, 1, 0, 0);

// Culling does the same sum, in WorldBend.cpp.
vec3 Bend(vec3 world) {
    vec2 fromPivot = world.xz - _BendPivot.xz;
    return world + _BendPerSquareUnit * dot(fromPivot, fromPivot);
}

float FogAmount(float range) {
    return clamp(range * _FogRamp.x + _FogRamp.y, 0.0, 1.0);
}

const float LowerFogStart = 0.04;  // The sine of the angle below the horizon at which it has its full colour.

// That of the sky dome behind it, so that nothing stands out as it comes into view.
vec3 FogColor(vec3 world, float range) {
    float height = (world.y - _CameraPosition.y) / range;
    float depth = clamp(-height / LowerFogStart, 0.0, 1.0);
#ifdef _LOW_QUALITY
    vec3 upper = LowSkyColor(height);
#else
    float up = clamp(height / _UpperFogStart, 0.0, 1.0);
    vec3 upper = mix(_FogColor, _UpperFogColor, up * (2.0 - up));
#endif
    return mix(upper, _LowerFogColor, depth * (2.0 - depth));
}

// The alpha of solid things. The engine blends those that are far: what the fog has all but hidden fades into the sky.
float Solidity(float fog) {
    return 1.0 - pow(fog, 8.0);
}

// Takes see-through things away before the end of the drawn track, so that they never pop.
float DistanceFade(float range) {
    return clamp(range * _AlphaBlendingParams.x + _AlphaBlendingParams.y, 0.0, 1.0);
}
