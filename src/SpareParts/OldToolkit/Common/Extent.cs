namespace Coppermere.OldToolkit;

/// <summary>Computes the area of the world that a thing and its visible descendants take up.</summary>
internal static class Extent
{
    /// <param name="thing">Its position is part of the area even if it shows nothing.</param>
    /// <param name="withTouches">Includes touch areas, which are invisible.</param>
    public static Rect Of(Thing thing, bool withTouches)
    {
        var (from, to) = (thing.WorldPosition, thing.WorldPosition);
        foreach (var drawable in thing.FindAllBelow<Drawable>())
        {
            if ((drawable is TouchArea && !withTouches) || AreaOf(drawable) is not { } area) continue;
            foreach (var corner in (ReadOnlySpan<Vector2>)[new(area.X, area.Y), new(area.Right, area.Y), new(area.X, area.Top), new(area.Right, area.Top)])
            {
                var point = drawable.Thing.PointToWorld(corner);
                (from, to) = (Vector2.Min(from, point), Vector2.Max(to, point));
            }
        }
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    private static Rect? AreaOf(Drawable drawable) => drawable switch
    {
        MeshHolder holder => holder.Mesh?.Bounds,
        Sprite sprite => sprite.Picture?.AreaInWorld,
        _ => drawable.Thing.Box?.Rect,
    };
}
