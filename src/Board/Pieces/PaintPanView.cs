namespace Custom;

/// <summary>Pan of paint that splashes whenever a piece on the board changes its color.</summary>
public sealed class PaintPanView : CustomEntityView
{
    private int _splashFrame = -1; // number of the frame of the last splash; if many pieces change at once, the pan splashes only once

    public override void OnChangeColor(Tile tile, Entity changedEntity)
    {
        if (_splashFrame == Clock.Frame) return;
        _splashFrame = Clock.Frame;
        PlayEffect(LookPlaceholders.Fill("PaintPan{Color}", changedEntity, ShownColor.IsReal ? ShownColor : null));
    }
}
