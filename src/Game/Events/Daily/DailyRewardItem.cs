namespace Custom;

/// <summary>One day of the daily gift, drawn as an iced cookie. The cookie of the last day is wide.</summary>
public sealed class DailyRewardItem : Part
{
    private const int PerRow = 3;
    private const float PrizeSize = 92;
    private const float GlowScale = 192f / 176; // size of today's card with the glow around it, relative to the other cards

    private readonly int _day;
    private readonly bool _isLast;
    private readonly Image _card = new() { TakesTouches = false };
    private readonly Label _title = new("", 34, GameText.OnBoard);
    private readonly Thing _prizes;
    private readonly Thing _coins;
    private readonly Thing _stamp = new("Stamp", new Box(120, 120, 0, -10), new Image("stamp_taken") { TakesTouches = false });

    /// <param name="day">Day of the round, from 0.</param>
    public DailyRewardItem(int day) : base("Day", PlaceOf(day))
    {
        var (item, coins) = RewardTables.Days[day];
        (_day, _isLast) = (day, IsLast(day));
        _coins = new("Coins", _isLast ? new Box(150, PrizeSize) : new Box(110, 40), new Row(gap: 4))
        {
            new Thing("Icon", _isLast ? new Box(84, 84) : new Box(36, 36), new Image(_isLast ? "item_coins_small" : "coin") { TakesTouches = false }),
            new Thing("Count", new Box(48, 40), new Label($"{coins.Count}", 34, GameText.OnBoard)),
        };
        var prize = new Thing("Prize", new Box(PrizeSize, PrizeSize), new Image(ItemPictures.Of(item)) { TakesTouches = false });
        _prizes = _isLast
            ? new("Prizes", Box.Fill(0, 8, 0, 56), new Row(gap: 40)) { prize, _coins }
            : new("Prizes", Box.Fill(0, 12, 0, 54), new Column()) { prize, _coins };
        Add(new Thing("Card", Box.Fill(), _card), _prizes, new Thing("Title", Box.Top(160, 40, y: 9), _title), _stamp);
    }

    private static bool IsLast(int day) => day == RewardTables.Days.Count - 1;

    // The first six days are in two rows of three. The last day has a wide card below them.
    private static Box PlaceOf(int day) =>
        IsLast(day) ? new(554, 172, 0, -225) : new(176, 212, 190 * (day % PerRow - 1), 213 - 228 * (day / PerRow));

    /// <param name="today">Day of the round, from 0.</param>
    /// <param name="isReceived">Today's gift has been claimed.</param>
    public void UpdateDailyRewardItem(int today, bool isReceived)
    {
        var (isToday, isTaken) = (_day == today, _day < today || (_day == today && isReceived));
        _card.Picture = World.Current.Pictures[_isLast ? "day_card_seventh" : isTaken ? "day_card_taken" : isToday ? "day_card_today" : "day_card"];
        _card.Thing.Scale = new(isToday && !isTaken && !_isLast ? GlowScale : 1);
        _title.Text = isToday ? "Today" : $"Day {_day + 1}";
        _stamp.Active = isTaken;
        _prizes.Active = !isTaken;
        _coins.Active = DailyRewardManager.GivesCoins;
    }

    /// <summary>Stamps the gift as claimed.</summary>
    public Sequence ShowGainAnimation()
    {
        _prizes.Active = false;
        _stamp.Active = true;
        World.Sounds.Play("daily_calender_reward");
        return new Sequence().Add(_stamp.ScaleTo(1, 0.2f).From(new(2.2f)).With(Ease.InQuad)).Pause(0.4f);
    }
}
