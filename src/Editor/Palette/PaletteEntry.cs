using Dovudaz.View;

namespace Custom;

/// <summary>Entry of the palette. While the letter key of a property is held, the mouse wheel changes this property of the entry's entity.</summary>
internal sealed class PaletteEntry : Part
{
    private const float PieceScale = 0.45f;

    private static readonly Vector2 MaxReach = new(40, 44); // max distance of a picture's edges from the center of its tile; larger pictures are scaled down

    private readonly Thing _piece = new("Piece", new SortGroup()) { Scale = new(PieceScale) };
    private readonly Mask _mask;
    private readonly string _usualText;
    private readonly Label _text = new("", 14, EntityIcons.NumberStyle) { SortingLayer = "Tool", Order = (int)Layer.END + 1 };
    private EntityView? _view;

    /// <param name="mask">Clips the entry at the edge of the palette.</param>
    /// <param name="selected">Called for a click.</param>
    /// <param name="unselected">Called for a click with the right button.</param>
    public PaletteEntry(Entity entity, Box place, Mask mask, Action<PaletteEntry> selected, Action unselected) : base($"{entity.Index}", place)
    {
        Entity = entity;
        _mask = mask;
        _usualText = EntityIcons.TextOf(entity);
        _text.Clipping = new(mask);
        Add(new TouchArea { Clipping = new(mask) }, new EntryInput(this, () => selected(this), unselected));
        Add(_piece, new Thing("Text", Box.Bottom(place.Size.X, 14, y: 1), _text));
        foreach (var picture in BrushLooks.Of(entity))
            _piece.Add(new Thing(picture, new Sprite(World.Current.Pictures[picture]) { Clipping = new(mask) }) { Scale = new(Picture.PerWorldUnit) });
    }

    public Entity Entity { get; }

    protected override void OnCreated()
    {
        if (Entity is BaseModifier) return;
        _view = ViewFactory.CreateEntityView(_piece, null, Entity, DrawMode.EDITOR_FOR_PLACEMENT);
        _view.ResetRenderers("Tool", new(_mask));
        Fit();
    }

    protected override void OnDestroyed()
    {
        if (_view.Exists()) _view.DestroySelf();
    }

    private void ChangeByWheel()
    {
        var board = Thing.FindAbove<EditView>()!.Inspector.EditGameController;
        foreach (var (key, layer, steps) in WheelKeys.Turned(World.Input))
        {
            if (Entity.Layer != layer || !Entity.OnWheelScrollCombination(board, null, steps, key)) continue;
            _view?.OnUpdate(null, Entity, Layer.END);
            Fit();
        }
    }

    // Text on the entry: the size of a puzzle, which its small picture can't show, or values that the mouse wheel has changed.
    private string TextNow() => Entity is Puzzle jigsaw ? $"{jigsaw.Width}×{jigsaw.Height}"
        : EntityIcons.TextOf(Entity) is var text && text != _usualText ? text.Replace('\n', ' ') : "";

    // Centers pieces that are larger than a tile, and scales them down.
    private void Fit()
    {
        _text.Text = TextNow();
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var sprite in _piece.FindAllBelow<Sprite>())
        {
            if (sprite.Picture is not { AreaInWorld: var area }) continue;
            foreach (var corner in (Vector2[])[new(area.X, area.Y), new(area.Right, area.Y), new(area.X, area.Top), new(area.Right, area.Top)])
            {
                var point = _piece.FromWorld(sprite.Thing.PointToWorld(corner));
                (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            }
        }

        var reach = Vector2.Max(Vector2.Abs(min), Vector2.Abs(max));
        var center = Vector2.Zero;
        var scale = PieceScale;
        if (min.X <= max.X && (reach.X > MaxReach.X || reach.Y > MaxReach.Y))
        {
            center = (min + max) / 2;
            scale *= Math.Min(1, Math.Min(2 * MaxReach.X / (max.X - min.X), 2 * MaxReach.Y / (max.Y - min.Y)));
        }

        (_piece.Scale, _piece.Position) = (new(scale), center * -scale);
    }

    private sealed class EntryInput(PaletteEntry entry, Action clicked, Action unselected) : Touchable
    {
        private EditView Editor => Thing.FindAbove<EditView>()!;

        // Turning the wheel counts as a vertical drag. While a letter key is held, the entry takes it, so that the palette doesn't scroll.
        protected override bool TakesDrag(Vector2 drag) => drag == Vector2.UnitY && WheelKeys.AnyHeld(World.Input);

        protected override void OnPointerEntered()
        {
            if (!ConfigurationUtility.GetCurrentConfiguration().HideEntityTooltip) Editor.Tips.Show(Thing, TipOf(entry.Entity));
        }

        private static string TipOf(Entity entity)
        {
            var hint = entity switch
            {
                Creator => "- C or Second Click : Edit What It Makes",
                CollectColorPiece => "- C or Second Click : Edit Colors",
                CircleConveyor => "",
                IPath => "- Drag : Draw the Whole Path",
                _ => "",
            };
            return string.Join('\n', ((string[])[EntityNames.Of(entity), hint, entity.GetTooltipComment()]).Where(line => line.Length > 0));
        }

        protected override void OnPointerLeft() => Editor.Tips.Hide(Thing);

        protected override void OnClicked() => clicked();

        protected override void OnUpdate()
        {
            if (!IsUnderPointer) return;
            entry.ChangeByWheel();
            if (World.Input.WasPressed(Key.RightButton)) unselected();
        }
    }
}
