namespace Custom;

/// <summary>Paint splashes in all pans whenever something on the board gets another colour.</summary>
public sealed class PaintPanView : CustomEntityView
{
    private int _splashed = -1; // the frame: many pieces may change at once

    public override void OnChangeColor(Tile tile, Entity changedEntity)
    {
        if (_splashed == Clock.Frame) return;
        _splashed = Clock.Frame;
        PlayEffect(LookWords.Fill("PaintPan{Color}", changedEntity, ShownColor.IsReal ? ShownColor : null));
    }
}
