using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// An invisible area that takes touches. In the interface it covers the thing's box, or the parent's if the thing has none. In
/// the world it has a size of its own, centered on the thing's position.
/// </summary>
public sealed class TouchArea(float width = 0, float height = 0) : Drawable
{
    internal override bool Covers(Vector2 point) =>
        Thing.Box?.Covers(point) ?? (!Thing.HasZeroScale && Rect.Around(Vector2.Zero, new(width, height)).Contains(Thing.FromWorld(point)));

    protected override void OnCreated()
    {
        if (Thing is { Box: null, Parent.Box: not null }) Thing.Add(Box.Fill());
    }

    protected override void Draw(Painter painter) { }
}
