namespace Coppermere.OldToolkit;

/// <summary>Flat shape made of triangles.</summary>
/// <param name="vertices">In units of the thing that shows the mesh.</param>
/// <param name="triangles">Indices of vertices, three for each triangle.</param>
public sealed class Mesh(Vector2[] vertices, int[] triangles)
{
    /// <summary>One unit wide and high, centered on the origin.</summary>
    public static readonly Mesh Square = new([new(-0.5f, -0.5f), new(-0.5f, 0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f)], [0, 1, 3, 0, 3, 2])
    {
        Uv = [new(0, 0), new(0, 1), new(1, 0), new(1, 1)],
    };

    public string Name { get; init; } = "";

    public Vector2[] Vertices => vertices;

    public int[] Triangles => triangles;

    /// <summary>Texture coordinates of each vertex, from 0 to 1, starting at the lower left.</summary>
    public Vector2[]? Uv { get; init; }

    /// <summary>Color of each vertex. Null means white.</summary>
    public Color[]? Colors { get; init; }

    public Rect Bounds => vertices.Length == 0 ? default : AreaOf(vertices.Aggregate(Vector2.Min), vertices.Aggregate(Vector2.Max));

    /// <summary>Merges meshes into one, in this order. Drops their colors.</summary>
    public static Mesh Combine(IReadOnlyList<Mesh> meshes)
    {
        var (vertices, uv, triangles) = (new List<Vector2>(), new List<Vector2>(), new List<int>());
        foreach (var mesh in meshes)
        {
            triangles.AddRange(mesh.Triangles.Select(vertex => vertex + vertices.Count));
            vertices.AddRange(mesh.Vertices);
            uv.AddRange(mesh.Uv ?? new Vector2[mesh.Vertices.Length]);
        }
        return new([.. vertices], [.. triangles]) { Uv = [.. uv] };
    }

    public void Draw(Painter painter, Picture picture, in Matrix3x2 transform, in Color tint)
    {
        for (var i = 0; i < triangles.Length; i += 3)
        {
            painter.Triangle(
                picture.Texture,
                transform,
                CornerAt(triangles[i], picture.Source, tint, painter.Opacity),
                CornerAt(triangles[i + 1], picture.Source, tint, painter.Opacity),
                CornerAt(triangles[i + 2], picture.Source, tint, painter.Opacity));
        }
    }

    private Corner CornerAt(int vertex, in Rect source, in Color tint, float opacity)
    {
        var color = Colors is null ? tint : Colors[vertex] * tint;
        var uv = Uv?[vertex] ?? new(0.5f);
        return new(vertices[vertex], color.Pack(opacity), new(source.X + uv.X * source.Width, source.Top - uv.Y * source.Height));
    }

    private static Rect AreaOf(Vector2 from, Vector2 to) => new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
}
