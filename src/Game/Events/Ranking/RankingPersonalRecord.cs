namespace Custom;

/// <summary>A player's row in the list of a competition.</summary>
internal sealed class RankingPersonalRecord : Part
{
    public const float Height = 96; // height of a row, including the gap to the next one

    private static readonly string[] Metals = ["gold", "silver", "bronze"]; // medals of the first three ranks

    private static readonly Color Shade = Color.Parse("#F8EEDC"); // background of every other row

    private readonly bool _isMe;
    private readonly Image _row;
    private readonly Image _medal = new() { TakesTouches = false };
    private readonly Label _place = new("", 36, GameText.OnCream);
    private readonly Label _name = new("", 36, GameText.OnCream) { Align = Align.Left, Shrinks = true };
    private readonly Label _score = new("", 36, GameText.OnCream) { Align = Align.Left };
    private readonly Image _box = new();
    private readonly CustomButton _boxButton;
    private IReadOnlyList<RewardInfo> _prize = [];

    /// <param name="icon">Name of the picture for a point, such as a star.</param>
    /// <param name="isMe">Highlights the row of the player at this computer.</param>
    /// <param name="popup">The popup on which a bubble shows the contents of the chest.</param>
    public RankingPersonalRecord(string icon, bool isMe, Thing popup) : base("Record", Box.Top(600, 92))
    {
        _isMe = isMe;
        _boxButton = new(() => RewardBubble.Show(_prize, popup.FromWorld(_box.Thing.WorldPosition) + new Vector2(0, 34), popup));
        Add(_row = new Image(isMe ? "rank_row_me" : "rank_row") { TakesTouches = false });
        Add(
            new Thing("Medal", Box.Left(68, 73, x: 12, y: 2), _medal),
            new("Place", Box.Left(68, 50, x: 12, y: 2), _place),
            new("Name", Box.Left(260, 50, x: 96, y: 2), _name),
            new("Icon", Box.Right(46, 46, x: 178, y: 2), new Image(icon) { TakesTouches = false, Shape = ImageShape.Fitted }),
            new("Score", Box.Right(84, 50, x: 90, y: 2), _score),
            new("Box", Box.Right(74, 74, x: 14, y: 4), _box, _boxButton));
    }

    /// <summary>Distance of the row from the top of the list.</summary>
    public float Depth
    {
        set => Thing.Box!.Offset = new(0, -value - Thing.Box.Size.Y / 2);
    }

    /// <summary>Removes the chest from the row.</summary>
    /// <returns>World position where the chest was.</returns>
    public Vector2 TakeBox()
    {
        _box.Enabled = _boxButton.Enabled = false;
        return _box.Thing.WorldPosition;
    }

    /// <param name="rank">Rank of the player, from 1.</param>
    public void DrawRankingInfo(RankingInfo rankingInfo, int rank)
    {
        _row.Tint = !_isMe && rank % 2 == 0 ? Shade : Color.White;
        var metal = Metals.ElementAtOrDefault(rank - 1);
        _medal.Thing.Active = _box.Thing.Active = metal is not null;
        _prize = RewardTables.Ranking.ElementAtOrDefault(rank - 1) ?? [];
        if (metal is not null) (_medal.Picture, _box.Picture) = (World.Current.Pictures["medal_" + metal], World.Current.Pictures["box_" + metal]);
        (_place.Text, _name.Text) = (metal is null ? $"{rank}" : "", rankingInfo.Name);
        _score.Write($"{rankingInfo.Score:N0}");
    }
}
