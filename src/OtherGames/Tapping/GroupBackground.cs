namespace Custom.Trials;

/// <summary>Background of a piece, joined with the backgrounds of its group, and an icon for the special piece that the group leaves.</summary>
internal sealed class GroupBackground
{
    private const float IconScale = 34f / 44;

    private static readonly Vector2 QuarterOffset = new(19, 21);
    private static readonly Vector2[] Quarters = [new(-1, 1), new(1, 1), new(-1, -1), new(1, -1)];

    private static readonly Color[] Tints =
        [Color.Parse("#FF9C92"), Color.Parse("#FFE36A"), Color.Parse("#B4EE7A"), Color.Parse("#8CCBFF"), Color.Parse("#D9A6FF"), Color.Parse("#FFB86A")];

    private readonly Tile _tile;
    private readonly Sprite[] _quarters;
    private readonly Sprite _icon = new() { SortingLayer = "Game", Order = (int)Layer.PIECE + 1 };

    public GroupBackground(Tile tile, Mask mask)
    {
        _tile = tile;
        _quarters = Array.ConvertAll(Quarters, _ => new Sprite { SortingLayer = "Game", Order = 1, Clipping = new(mask) });
        Thing = new("Group") { new Thing("Mark", _icon) { Position = new(0, -14), Scale = new(IconScale * Picture.PerWorldUnit) } };
        for (var i = 0; i < Quarters.Length; i++)
            Thing.Add(
                new Thing("Quarter", _quarters[i]) { Position = Quarters[i] * QuarterOffset, Scale = Quarters[i] * new Vector2(-1, 1) * Picture.PerWorldUnit });
    }

    public Thing Thing { get; }

    public void Show()
    {
        if (_tile.CachedColorConnectedTiles is not { Count: > 1 } group || _tile.Piece?.GetColor() is not { IsReal: true } color)
        {
            Hide();
            return;
        }

        var pictures = Thing.World.Pictures;
        for (var i = 0; i < Quarters.Length; i++)
        {
            var (x, y) = ((int)Quarters[i].X, (int)Quarters[i].Y);
            _quarters[i].Picture = pictures[(IsInGroup(x, 0), IsInGroup(0, y)) switch
            {
                (false, false) => "tap_corner",
                (false, true) => "tap_left",
                (true, false) => "tap_top",
                _ => IsInGroup(x, y) ? "tap_full" : "tap_inner",
            }];
            _quarters[i].Tint = Tints[color.Value % Tints.Length];
        }

        _icon.Picture = TapGame.SpecialPieceFor(group.Count) switch
        {
            EntityIndex.LINE_PIECE => pictures["tap_mark_line"],
            EntityIndex.BOMB_PIECE => pictures["tap_mark_bomb"],
            EntityIndex.RAINBOW_PIECE => pictures["tap_mark_rainbow"],
            _ => null,
        };

        bool IsInGroup(int x, int y) => group.Any(other => other.X == _tile.X + x && other.Y == _tile.Y + y);
    }

    public void Hide()
    {
        foreach (var quarter in _quarters) quarter.Picture = null;
        _icon.Picture = null;
    }
}
