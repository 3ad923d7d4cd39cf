namespace Coppermere.OldToolkit;

/// <summary>A rectangle, which may have another colour in each corner.</summary>
public sealed class PlaneMeshObject : MeshHolder
{
    /// <summary>In units, before it is scaled.</summary>
    public Rect Region { get; set; } = new(-1, -1, 2, 2);

    /// <summary>The part of the picture that is shown, from 0 to 1.</summary>
    public Rect Uv { get; set; } = new(0, 0, 1, 1);

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Lower left, upper left, lower right, upper right. Any other number of them counts as none.</summary>
    public Color[]? Colors { get; set; }

    /// <summary>One for all corners. A plane that has no colours takes none.</summary>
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
