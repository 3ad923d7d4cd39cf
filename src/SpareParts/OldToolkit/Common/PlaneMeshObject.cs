namespace Coppermere.OldToolkit;

/// <summary>Rectangle with an optional color for each corner.</summary>
public sealed class PlaneMeshObject : MeshHolder
{
    /// <summary>Area of the rectangle in the thing's own units, before scaling.</summary>
    public Rect Region { get; set; } = new(-1, -1, 2, 2);

    /// <summary>Area of the picture that is shown, as shares of its size from 0 to 1.</summary>
    public Rect Uv { get; set; } = new(0, 0, 1, 1);

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Lower left, upper left, lower right, upper right. Ignored unless there are exactly four.</summary>
    public Color[]? Colors { get; set; }

    /// <summary>Color of all corners. Setting it does nothing while <see cref="Colors"/> is null.</summary>
    public Color Color
    {
        get => Colors is [var first, ..] ? first : Color.White;
        set
        {
            if (Colors is null || value == Color) return;
            Array.Fill(Colors, value);
            BuildMesh();
        }
    }

    public void BuildMesh() => Mesh = new(Array.ConvertAll(CornersOf(Region), corner => corner * Scale), [0, 1, 3, 0, 3, 2])
    {
        Uv = CornersOf(Uv),
        Colors = Colors is { Length: 4 } ? Colors : null,
    };

    protected override void OnStarted() => BuildMesh();

    private static Vector2[] CornersOf(in Rect area) => [new(area.X, area.Y), new(area.X, area.Top), new(area.Right, area.Y), new(area.Right, area.Top)];
}
