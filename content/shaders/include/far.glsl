// What the fog has all but hidden fades into the sky behind it, hills and clouds included, so that nothing stands out as it
// comes into view. Include it above both stages of a shader with the keyword FAR, which the engine sets for far things.
#ifdef FAR
varying float vFading;
#endif

#ifdef VERTEX
void FadeInFog(float fog) {
#ifdef FAR
    vFading = pow(fog, 8.0);
#endif
}
#endif

#ifdef FRAGMENT
#ifdef FAR
uniform sampler2D _Sky;  // As large as the screen.
#endif

vec3 Faded(vec3 color) {
#ifdef FAR
    color = mix(color, texelFetch(_Sky, ivec2(gl_FragCoord.xy), 0).rgb, vFading);
#endif
    return color;
}
#endif
