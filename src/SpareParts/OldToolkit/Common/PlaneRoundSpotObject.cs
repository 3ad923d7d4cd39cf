namespace Coppermere.OldToolkit;

/// <summary>Disc or ring with a gradient from the inside to the rim, such as a soft spot of light or a halo.</summary>
public sealed class PlaneRoundSpotObject : MeshHolder
{
    /// <summary>Number of segments around the rim.</summary>
    public int DivideCount { get; set; } = 36;

    /// <summary>Radius of the hole in the middle. Above 0, the shape is a ring.</summary>
    public float InnerRadius { get; set; }

    public float OuterRadius { get; set; } = 1;

    public Color InnerColor { get; set; } = Color.White;

    public Color OuterColor { get; set; } = Color.Black;

    /// <summary>Inner color. Setting a different one gives the whole shape that color.</summary>
    public Color Color
    {
        get => InnerColor;
        set => Paint(value, value);
    }

    /// <summary>Inner color. Setting a different one makes the shape fade out towards the rim.</summary>
    public Color ColorOuterBlur
    {
        get => InnerColor;
        set => Paint(value, value.WithAlpha(0));
    }

    public void BuildMesh() => Mesh = InnerRadius > 0 ? Ring() : Disc();

    protected override void OnStarted() => BuildMesh();

    private void Paint(Color inner, Color outer)
    {
        if (inner == InnerColor) return;
        (InnerColor, OuterColor) = (inner, outer);
        BuildMesh();
    }

    private Mesh Ring()
    {
        var count = 2 * DivideCount;
        var (vertices, colors, triangles) = (new Vector2[count], new Color[count], new List<int>());
        for (var i = 0; i < count; i += 2)
        {
            (vertices[i], vertices[i + 1]) = (PointAt(i / 2) * InnerRadius, PointAt(i / 2) * OuterRadius);
            (colors[i], colors[i + 1]) = (InnerColor, OuterColor);
            triangles.AddRange([i, i + 1, (i + 3) % count, i, (i + 3) % count, (i + 2) % count]);
        }
        return new(vertices, [.. triangles]) { Colors = colors };
    }

    private Mesh Disc()
    {
        var center = DivideCount;
        var (vertices, colors, triangles) = (new Vector2[center + 1], new Color[center + 1], new List<int>());
        for (var i = 0; i < center; i++)
        {
            (vertices[i], colors[i]) = (PointAt(i) * OuterRadius, OuterColor);
            triangles.AddRange([center, i, (i + 1) % center]);
        }
        colors[center] = InnerColor;
        return new(vertices, [.. triangles]) { Colors = colors };
    }

    // Returns a point on the rim. The points go clockwise from the top, shifted by half a segment.
    private Vector2 PointAt(int i)
    {
        var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / DivideCount);
        return new(sin, cos);
    }
}
