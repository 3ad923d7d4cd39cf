/*
 * Draws a piece or a goal scaled to fit into a given box. The two Of methods choose the drawing
 * function, the constructor sets the scale, and OnCreated draws.
 */
using Dovudaz.View;

namespace Custom;

/// <summary>Small picture of a piece or a goal, as the game draws it.</summary>
internal sealed class PieceIcon : Part
{
    private readonly Thing _center = new("Piece", new SortGroup());
    private readonly Func<Thing, EntityView> _draw;

    private PieceIcon(Box place, float tiles, Func<Thing, EntityView> draw) : base("Icon", place)
    {
        _draw = draw;
        // The shorter side decides. For a box of 42 by 50 and a piece of 2 by 1 tiles, the scale
        // is 42 / 84 / 2 = 0.25.
        _center.Scale = new(Math.Min(place.Size.X, place.Size.Y) / 84 / tiles);
        Add(_center);
    }

    public static PieceIcon Of(Entity piece, Box place) => new(place, piece is IRect rect ? Math.Max(1, Math.Max(rect.Width, rect.Height)) : 1,
        parent => ViewFactory.CreateEntityView(parent, null, piece, DrawMode.EDITOR_FOR_PLACEMENT));

    public static PieceIcon Of(Mission goal, IGameController level, Box place) => new(place, 1, parent => ViewFactory.CreateGoalPicture(level, goal, parent));

    protected override void OnCreated() => _draw(_center).ResetRenderers("Tool", new(Thing.FindAbove<Mask>()));
}
