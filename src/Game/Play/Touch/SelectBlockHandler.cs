namespace Custom;

/// <summary>Marks the selected tile. If the selected booster swaps two tiles, also marks the tiles that the first one can be swapped with.</summary>
internal sealed class SelectBlockHandler(CustomPlayGameView view)
{
    private readonly List<EffectHandler> _marks = [];

    public void Show(Tile tile, bool withTargets)
    {
        Clear();
        Mark("SelectBlock", tile);
        if (!withTargets) return;
        foreach (var target in tile.AdjacentTiles)
            if (view.CanSee(target) && target.CanMove()) Mark("SwitchTarget", target);
    }

    public void Clear()
    {
        foreach (var mark in _marks) mark.DestroyEffect();
        _marks.Clear();
    }

    private void Mark(string effect, Tile tile)
    {
        if (view.PlayEffect(effect, tile) is { } mark) _marks.Add(mark);
    }
}
