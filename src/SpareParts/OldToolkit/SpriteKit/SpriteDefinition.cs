namespace VelModule.SpriteRoot;

/// <summary>A picture as a mesh of four corners: lower left, lower right, upper left, upper right. Lengths are in units of the world.</summary>
/// <param name="Picture">What the corners show.</param>
/// <param name="Positions">Of the corners.</param>
/// <param name="Uvs">Their places on the picture, from the lower left.</param>
public sealed record SpriteDefinition(Picture Picture, Vector2[] Positions, Vector2[] Uvs)
{
    public static readonly int[] Indices = [0, 2, 3, 0, 3, 1];

    public string Name => Picture.Name;

    /// <summary>Of a unit of the picture.</summary>
    public float TexelSize { get; init; } = 1 / Picture.PerWorldUnit;

    /// <summary>With the clear rim that isn't stored.</summary>
    public Vector2 UntrimmedSize { get; init; } = Picture.Size / Picture.PerWorldUnit;

    /// <summary>It lies on its side where it is stored: its height runs along u.</summary>
    public bool IsFlipped { get; init; }

    public static SpriteDefinition Of(Picture picture)
    {
        var area = picture.AreaInWorld;
        return new(picture,
            [new(area.X, area.Y), new(area.Right, area.Y), new(area.X, area.Top), new(area.Right, area.Top)],
            [new(0, 0), new(1, 0), new(0, 1), new(1, 1)]);
    }
}
