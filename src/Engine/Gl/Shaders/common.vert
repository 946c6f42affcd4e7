#version 330 core

// Places come in pixels, multiplied by the distance from the camera.
layout(location = 0) in vec3 place;
layout(location = 1) in vec4 vertexColor;
layout(location = 2) in vec2 vertexUv;
layout(location = 3) in vec2 vertexUv1;
layout(location = 4) in vec4 vertexTangent;
layout(location = 5) in vec4 vertexSpot;

uniform vec2 pixelToClip;

out vec4 tint;
out vec2 uv;
out vec2 uv1;
out vec4 tangent;
// How far right and up in its graphic, and the graphic's width and height, in canvas units.
out vec4 spot;

void main()
{
    gl_Position = vec4(place.xy * pixelToClip - place.z, 0, place.z);
    tint = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    uv = vertexUv;
    uv1 = vertexUv1;
    tangent = vertexTangent;
    spot = vertexSpot;
}
