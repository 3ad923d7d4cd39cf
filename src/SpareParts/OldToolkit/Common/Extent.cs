namespace Coppermere.OldToolkit;

/// <summary>How much room things take in the world, with all that can be seen below them.</summary>
internal static class Extent
{
    /// <param name="thing">Its place belongs to the area, whatever it shows.</param>
    /// <param name="withTouches">Also what can only be touched.</param>
    public static Rect Of(Thing thing, bool withTouches)
    {
        var (from, to) = (thing.WorldPosition, thing.WorldPosition);
        foreach (var drawable in thing.FindAllBelow<Drawable>())
        {
            if ((drawable is TouchArea && !withTouches) || AreaOf(drawable) is not { } area) continue;
            foreach (var corner in (ReadOnlySpan<Vector2>)[new(area.X, area.Y), new(area.Right, area.Y), new(area.X, area.Top), new(area.Right, area.Top)])
            {
                var place = drawable.Thing.PointToWorld(corner);
                (from, to) = (Vector2.Min(from, place), Vector2.Max(to, place));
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
