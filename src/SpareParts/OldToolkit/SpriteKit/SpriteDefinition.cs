namespace VelModule.SpriteRoot;

/// <summary>Picture as a mesh with four corners: lower left, lower right, upper left, upper right. Lengths are in world units.</summary>
/// <param name="Uvs">Texture coordinates of the corners, starting at the lower left.</param>
public sealed record SpriteDefinition(Picture Picture, Vector2[] Positions, Vector2[] Uvs)
{
    public static readonly int[] Indices = [0, 2, 3, 0, 3, 1];

    public string Name => Picture.Name;

    /// <summary>World units for each unit of the picture's own size.</summary>
    public float TexelSize { get; init; } = 1 / Picture.PerWorldUnit;

    /// <summary>Size including the transparent margin, which isn't stored.</summary>
    public Vector2 UntrimmedSize { get; init; } = Picture.Size / Picture.PerWorldUnit;

    /// <summary>The texture holds the picture on its side: the picture's height runs along u.</summary>
    public bool IsFlipped { get; init; }

    public static SpriteDefinition Of(Picture picture)
    {
        var area = picture.AreaInWorld;
        return new(picture,
            [new(area.X, area.Y), new(area.Right, area.Y), new(area.X, area.Top), new(area.Right, area.Top)],
            [new(0, 0), new(1, 0), new(0, 1), new(1, 1)]);
    }
}
