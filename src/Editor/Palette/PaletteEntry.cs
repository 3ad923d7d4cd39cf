using Dovudaz.View;

namespace Custom;

/// <summary>Something in the palette, small. The wheel turns and counts it as on the board, while a letter is held.</summary>
internal sealed class PaletteEntry : Part
{
    private const float PieceScale = 0.45f;

    private readonly Thing _piece = new("Piece", new SortGroup()) { Scale = new(PieceScale) };
    private readonly Mask _edge;
    private EntityView? _view;

    /// <param name="entity">What it puts on the board.</param>
    /// <param name="place">In the palette.</param>
    /// <param name="edge">Of the palette.</param>
    /// <param name="chosen">Told of a click.</param>
    public PaletteEntry(Entity entity, Box place, Mask edge, Action<PaletteEntry> chosen) : base($"{entity.Index}", place)
    {
        (Entity, _edge) = (entity, edge);
        Add(new TouchArea(), new Hand(this, () => chosen(this)));
        Add(_piece);
        if (entity is IRect rect) _piece.Scale /= Math.Max(1, Math.Max(rect.Width, rect.Height));
        foreach (var picture in BrushLooks.Of(entity))
            _piece.Add(new Thing(picture, new Sprite(World.Current.Pictures[picture]) { Cut = new(edge) }) { Scale = new(Picture.PerWorldUnit) });
    }

    public Entity Entity { get; }

    protected override void OnCreated()
    {
        if (Entity is BaseModifier) return;
        _view = ViewFactory.CreateEntityView(_piece, null, Entity, DrawMode.EDITOR_FOR_PLACEMENT);
        _view.ResetRenderers("Tool", new(_edge));
    }

    protected override void OnDestroyed()
    {
        if (_view.IsHere()) _view.DestroySelf();
    }

    private void Turn()
    {
        var board = Thing.FindAbove<EditView>()!.Inspector.EditGameController;
        foreach (var (key, layer, steps) in WheelKeys.Turned(World.Input))
            if (Entity.Layer == layer && Entity.OnWheelScrollCombination(board, null, steps, key)) _view?.OnUpdate(null, Entity, Layer.END);
    }

    private sealed class Hand(PaletteEntry entry, Action clicked) : Touchable
    {
        private EditView Editor => Thing.FindAbove<EditView>()!;

        // The wheel belongs to the list, unless a letter gives it to the piece.
        protected override bool TakesDrag(Vector2 drag) => drag == Vector2.UnitY && WheelKeys.AnyHeld(World.Input);

        protected override void OnPointerEntered() => Editor.Tips.Show(Thing, EntityNames.Of(entry.Entity));

        protected override void OnPointerLeft() => Editor.Tips.Hide(Thing);

        protected override void OnClicked() => clicked();

        protected override void OnUpdate()
        {
            if (IsUnderPointer) entry.Turn();
        }
    }
}
