namespace Custom;

/// <summary>Paint splashes when it colours its fruit.</summary>
public sealed class PaintPanView : CustomEntityView
{
    public override void OnChangeColor(Tile tile, Entity changedEntity) =>
        PlayEffect(LookWords.Fill("PaintPan{Color}", changedEntity));
}
