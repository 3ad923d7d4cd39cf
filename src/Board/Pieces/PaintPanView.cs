namespace Custom;

/// <summary>Pan of paint that splashes whenever a piece on the board changes its color.</summary>
public sealed class PaintPanView : CustomEntityView
{
    private int _splashFrame = -1; // frame of the last splash, because many pieces can change at once

    public override void OnChangeColor(Tile tile, Entity changedEntity)
    {
        if (_splashFrame == Clock.Frame) return;
        _splashFrame = Clock.Frame;
        PlayEffect(LookPlaceholders.Fill("PaintPan{Color}", changedEntity, ShownColor.IsReal ? ShownColor : null));
    }
}
