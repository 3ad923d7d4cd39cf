namespace Dovudaz;

/// <summary>A rectangle of tiles. All four bounds are inclusive.</summary>
public sealed record BoardArea(int MinX, int MaxX, int MinY, int MaxY)
{
    public bool IsInside(int tileX, int tileY) => tileX >= MinX && tileX <= MaxX && tileY >= MinY && tileY <= MaxY;

    public bool IsInside(Tile tile) => IsInside(tile.X, tile.Y);
}
