namespace Coppermere.OldToolkit;

/// <summary>Shapes of the hole in a spotlight transition, by name. Each is a polygon around its center.</summary>
internal static class SpotShape
{
    private static readonly Dictionary<string, Mesh> Shapes = new()
    {
        ["Spotlight"] = Make("Circle Mesh", 30, 1),
        ["StarSpotlight"] = Make("Star Mesh", 10, 0.5f),
        ["HexagonSpotlight"] = Make("Hexagon Mesh", 6, 1),
    };

    public static Mesh? Find(string? mode) => mode is null ? null : Shapes.GetValueOrDefault(mode);

    // Creates a star or polygon. Its corners go clockwise from the top; every second one is at the inner radius.
    private static Mesh Make(string name, int points, float innerRadius)
    {
        var vertices = new Vector2[points + 1];
        var triangles = new List<int>();
        for (var i = 0; i < points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points);
            vertices[i + 1] = new Vector2(sin, cos) * (i % 2 == 0 ? 1 : innerRadius);
            triangles.AddRange([0, i + 1, (i + 1) % points + 1]);
        }
        return new(vertices, [.. triangles]) { Name = name };
    }
}

/// <summary>Mask in the shape of a mesh, or of a picture if there is no mesh.</summary>
public sealed class SpotMask(Picture shape) : Mask(shape)
{
    public Mesh? Mesh { get; set; }

    protected override void Draw(Painter painter)
    {
        if (Mesh is null) base.Draw(painter);
        else Mesh.Draw(painter, Shape, Thing.ToWorld, Color.White);
    }
}
