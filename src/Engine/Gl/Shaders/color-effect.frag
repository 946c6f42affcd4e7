#version 330 core

// The second texture coordinates choose how the colour works on the picture: (0, 0) multiplies, (1, 0) screens, (1, 1) leaves only the outline.

in vec4 tint;
in vec2 uv;
in vec2 uv1;

uniform sampler2D picture;

out vec4 result;

void main()
{
    vec4 color = texture(picture, uv);
    vec3 own = tint.rgb / max(tint.a, 0.001);
    vec3 multiplied = color.rgb * own;
    vec3 screened = color.rgb + own * color.a - multiplied;
    result = vec4(mix(multiplied, mix(screened, own * color.a, uv1.y), uv1.x), color.a) * tint.a;
}
