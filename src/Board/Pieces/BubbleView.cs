namespace Custom;

/// <summary>Soap bubble in the color of the piece that it covers.</summary>
public sealed class BubbleView : CustomEntityView
{
    protected override ColorIndex ShownColor =>
        Tile?.Piece is { } piece && LookPlaceholders.ColorOf(piece) is { IsReal: true } color ? color : ColorIndex.RANDOM;

    public override async Task OnMakeEntity(Tile tile, Entity entity, MakeEntityReason reason)
    {
        Thing.Scale = Vector2.Zero;
        await Wait.Seconds(SoapDishView.BlowSeconds, WhileLive);
        await base.OnMakeEntity(tile, entity, reason);
    }

    public override void OnMakeOtherEntity(Tile tile, Entity entity) => Redraw();

    public override void OnChangeColor(Tile tile, Entity changedEntity) => Redraw();
}
