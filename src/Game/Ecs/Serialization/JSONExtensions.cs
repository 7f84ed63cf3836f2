/*
 * Converts vectors and colours to JSON objects and back; ComponentExtensions uses these pairs for
 * its properties. The readers fetch each member through Part, which also accepts a text that
 * contains the object. The overloads that take a value first store it in the given node through
 * Take and then read it back. Member names must be the same on both sides.
 */
using System.Text.Json.Nodes;
using Saucepan.Engine.Drawing;

namespace Orrin;

/// <summary>Vectors and colours as JSON objects with a member for each part.</summary>
public static class JSONExtensions
{
    public static JsonObject AsJSONObject(this Vector2 value) =>
        new() { ["x"] = value.X, ["y"] = value.Y };

    public static JsonObject AsJSONObject(this Vector3 value) =>
        new()
        {
            ["x"] = value.X,
            ["y"] = value.Y,
            ["z"] = value.Z,
        };

    public static JsonObject AsJSONObject(this Vector4 value) =>
        new()
        {
            ["x"] = value.X,
            ["y"] = value.Y,
            ["z"] = value.Z,
            ["w"] = value.W,
        };

    public static JsonObject AsJSONObject(this Color value) =>
        new()
        {
            ["r"] = value.R,
            ["g"] = value.G,
            ["b"] = value.B,
            ["a"] = value.A,
        };

    /// <summary>
    /// Further members are ignored, but a missing one throws instead of counting as zero.
    /// </summary>
    public static Vector2 AsVector2(this JsonNode node) => new(node.Part("x"), node.Part("y"));

    public static Vector3 AsVector3(this JsonNode node) =>
        new(node.Part("x"), node.Part("y"), node.Part("z"));

    public static Vector4 AsVector4(this JsonNode node) =>
        new(node.Part("x"), node.Part("y"), node.Part("z"), node.Part("w"));

    /// <summary>
    /// If the node is a text, Part parses it again for each of the four members.
    /// </summary>
    public static Color AsColor(this JsonNode node) =>
        new(node.Part("r"), node.Part("g"), node.Part("b"), node.Part("a"));

    // These write the value into the node first.

    public static Vector2 AsVector2(this JsonNode node, Vector2 value) =>
        node.Take(value.AsJSONObject()).AsVector2();

    /// <summary>
    /// Changes the caller's node, which must be an object here, not a text. With (2, 3, 4), a node
    /// of x 1 and w 5 ends with x 2, y 3, z 4 and still w 5.
    /// </summary>
    public static Vector3 AsVector3(this JsonNode node, Vector3 value) =>
        node.Take(value.AsJSONObject()).AsVector3();

    public static Vector4 AsVector4(this JsonNode node, Vector4 value) =>
        node.Take(value.AsJSONObject()).AsVector4();

    public static Color AsColor(this JsonNode node, Color value) =>
        node.Take(value.AsJSONObject()).AsColor();

    /// <summary>The object may also lie in a text.</summary>
    private static float Part(this JsonNode node, string name) =>
        (float)(node is JsonValue text ? JsonNode.Parse(text.GetValue<string>())! : node)[name]!;

    private static JsonNode Take(this JsonNode node, JsonObject parts)
    {
        // A JSON node can have only one parent, and each part already belongs to the other object,
        // so assigning it without a clone would throw.
        foreach (var (name, part) in parts)
            node[name] = part!.DeepClone();
        return node;
    }
}
