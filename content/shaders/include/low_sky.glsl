// The sky of the lowest quality tier: the fog's colour, deepening upwards.
uniform vec3 _FogColor;

const float SineOfDeepest = 0.45;
const vec3 CoolZenith = vec3(0.2, 0.36, 0.92);
const vec3 WarmZenith = vec3(0.8, 0.2, 0.85);  // Blue would turn an orange sky grey.

float LowSkyWarmth() {
    return clamp(3.0 * (_FogColor.r - _FogColor.b) + 0.3, 0.0, 1.0);
}

// At the sine of an angle above the horizon.
vec3 LowSkyColor(float height) {
    vec3 deepest = mix(_FogColor * _FogColor, mix(CoolZenith, WarmZenith, LowSkyWarmth()), 0.5);
    float up = clamp(height / SineOfDeepest, 0.0, 1.0);
    return mix(_FogColor, deepest, up * (2.0 - up));
}
