// The light of the toy world, worked out per vertex.

#ifdef OWN_LAMP
const vec3 _SunDirection = vec3(-0.36, 0.62, -0.7);
const vec3 _SunColor = vec3(0.5, 0.46, 0.4);
const vec3 _AmbientSky = vec3(0.62, 0.6, 0.7);
const vec3 _AmbientEquator = vec3(0.62, 0.57, 0.66);
const vec3 _AmbientGround = vec3(0.62, 0.48, 0.5);
#else
uniform vec3 _SunDirection;  // Towards the sun.
uniform vec3 _SunColor;
uniform vec3 _AmbientSky;
uniform vec3 _AmbientEquator;
uniform vec3 _AmbientGround;
#endif
uniform float _SunShadowStrength;

vec3 Ambient(vec3 normal) {
    return mix(_AmbientEquator, normal.y > 0.0 ? _AmbientSky : _AmbientGround, abs(normal.y));
}

// Sunlight wraps a little way round a shape and levels off on top, as it does on soft plastic.
float Sunlit(vec3 normal) {
    return smoothstep(-0.35, 0.95, dot(normal, _SunDirection));
}

// A cheap stand-in for a power of the cosine: 1 head on, and narrower as the tightness grows.
float Highlight(vec3 normal, vec3 toCamera, float tightness) {
    float cosine = max(dot(normal, Unit(toCamera + _SunDirection)), 0.0);
    float lobe = cosine / (tightness - tightness * cosine + cosine);
    return lobe * lobe;
}
