using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Sprite of any size whose corners keep their size. Edges and middle are stretched or tiled.</summary>
public sealed class SlicedSprite(SpriteCollectionData collection, string name, Vector2 dimensions) : BaseSprite(collection, name)
{
    private bool _isTiled;
    private bool _isFit;

    /// <summary>Widths of the borders, as shares of the sprite.</summary>
    public (Vector2 BottomLeft, Vector2 TopRight) Borders { get; init; }

    /// <summary>Point of the sprite at the thing's position: 0 is the lower left, 4 the middle, 8 the upper right.</summary>
    public int Anchor { get; init; } = 4;

    public bool IsTiled
    {
        get => _isTiled;
        set => Change(ref _isTiled, value);
    }

    /// <summary>Enlarges the sprite until it shows only whole tiles.</summary>
    public bool IsFit
    {
        get => _isFit;
        set => Change(ref _isFit, value);
    }

    protected override Mesh MakeMesh()
    {
        var (low, high) = Borders;
        var (vertices, count) = (4 * 9, 6 * 9);
        if (IsTiled) SpriteGeomGen.GetTileSlicedSpriteGeomDesc(out vertices, out count, Definition, dimensions, low, high);
        var (positions, uv, indices) = (new Vector2[vertices], new Vector2[vertices], new int[count]);
        SpriteGeomGen.SetQuadIndices(indices, 0, 0, count / 6);
        if (IsTiled) SpriteGeomGen.SetTileSlicedSpriteGeom(positions, uv, 0, Definition, Anchor, IsFit, Scale, dimensions, low, high);
        else SpriteGeomGen.SetSlicedSpriteGeom(positions, uv, 0, Definition, Anchor, Scale, dimensions, low, high);
        return new(positions, indices) { Uv = uv };
    }

    private void Change(ref bool flag, bool value)
    {
        if (flag == value) return;
        flag = value;
        Rebuild();
    }
}
