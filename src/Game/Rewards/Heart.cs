using HeartSystem;
using Utility;

namespace Custom;

/// <summary>The player's lives, and when the next one comes.</summary>
public sealed class Heart : CurrencyBar, IGainAnimatable
{
    private readonly Label _count = new("", 30, GameText.OnRed);

    /// <param name="more">Opens what fills them up.</param>
    public Heart(Action? more = null) : base("Hearts", "heart", Box.TopLeft(190, 52, 20, 26), more) =>
        Icon.Add(new Thing("Count", Box.Fill(0, 4, 0, 0), _count));

    /// <summary>Single lives go to the mailbox.</summary>
    public bool IsValidGainUI(RewardInfo reward) =>
        reward is { Type: RewardType.TIME, ItemId: Items.Heart } or { ItemId: Items.InfiniteHeart or Items.SixHearts or Items.SevenHearts };

    public Vector2 GetDestPos() => Icon.WorldPosition;

    public void OnArrived()
    {
        Landing.Show(Icon);
        UpdateHeart();
    }

    protected override void OnEnabled() => Follow().Forget();

    private async Task Follow()
    {
        while (true)
        {
            UpdateHeart();
            await Wait.Seconds(1, WhileLive);
        }
    }

    private void UpdateHeart()
    {
        Thing.Scale = HeartManager.UseHeartSystem ? Vector2.One : Vector2.Zero; // games without lives have no bar
        var count = HeartManager.GetHeart();
        var endless = LeftOf(HeartManager.GetInfiniteHeartTimer()) - TimeSpan.FromMinutes(RewardsOnTheWay.Current.MinutesOfHearts);
        var isEndless = endless > TimeSpan.Zero;
        ShowPicture(isEndless ? "item_hearts_endless" : PictureOfMore ?? "heart");
        _count.Text = isEndless ? "" : $"{count}";
        Text = isEndless ? Write(endless) : HeartManager.IsFull ? "Full" : Write(LeftOf(HeartManager.GetHeartTimer()));
    }

    /// <summary>Null while no more lives fit in than usual. Their time may be stored without their number.</summary>
    internal static string? PictureOfMore => HeartManager.GetMaxHeart() is (6 or 7) and var max ? GetBonusMaxHeartIcon(max) : null;

    /// <summary>The picture of more lives than usual.</summary>
    public static string GetBonusMaxHeartIcon(int max) =>
        max is 6 or 7 ? $"item_heart_{max}" : throw new ArgumentOutOfRangeException(nameof(max), max, "Six or seven lives fit in.");

    internal static TimeSpan LeftOf(Utility.Timer? timer) => timer?.Span ?? default;

    internal static string Write(TimeSpan time) => TimerHolder.Write(time, TimerDisplayFormat.Heart);
}
