using HeartSystem;
using Utility;

namespace Custom;

/// <summary>Shows the player's lives, and the time until the next one.</summary>
public sealed class Heart : CurrencyBar, IGainAnimatable
{
    private readonly Label _count = new("", 30, GameText.OnRed);

    /// <param name="getMore">Opens a popup with more lives.</param>
    public Heart(Action? getMore = null) : base("Hearts", "heart", Box.TopLeft(190, 52, 20, 26), getMore) =>
        Icon.Add(new Thing("Count", Box.Fill(0, 4, 0, 0), _count));

    /// <summary>Returns true for unlimited lives and for a higher limit of lives. Single lives fly to the mailbox instead.</summary>
    public bool IsValidGainUI(RewardInfo reward) =>
        reward is { Type: RewardType.TIME, ItemId: Items.Heart } or { ItemId: Items.InfiniteHeart or Items.SixHearts or Items.SevenHearts };

    public Vector2 GetDestPos() => Icon.WorldPosition;

    public void OnArrived()
    {
        Landing.Show(Icon);
        UpdateHeart();
    }

    protected override void OnEnabled() => UpdateEverySecond().Forget();

    private async Task UpdateEverySecond()
    {
        while (true)
        {
            UpdateHeart();
            await Wait.Seconds(1, WhileLive);
        }
    }

    private void UpdateHeart()
    {
        Thing.Scale = HeartManager.UseHeartSystem ? Vector2.One : Vector2.Zero; // hides the bar in games without lives
        HeartManager.RestoreDueHearts();
        var count = HeartManager.GetHeart();
        var unlimited = LeftOf(HeartManager.GetInfiniteHeartTimer()) - TimeSpan.FromMinutes(RewardsOnTheWay.Current.MinutesOfHearts);
        var isUnlimited = unlimited > TimeSpan.Zero;
        ShowPicture(isUnlimited ? "item_hearts_endless" : BonusLimitPicture ?? "heart");
        _count.Text = isUnlimited ? "" : $"{count}";
        Text = isUnlimited ? Write(unlimited) : HeartManager.IsFull ? "Full" : Write(LeftOf(HeartManager.GetHeartTimer()));
    }

    /// <summary>Name of the picture for the player's higher limit of lives. Null while the normal limit applies.</summary>
    internal static string? BonusLimitPicture => HeartManager.GetMaxHeart() is (6 or 7) and var max ? GetBonusMaxHeartIcon(max) : null;

    /// <summary>Name of the picture for a higher limit of lives.</summary>
    public static string GetBonusMaxHeartIcon(int max) =>
        max is 6 or 7 ? $"item_heart_{max}" : throw new ArgumentOutOfRangeException(nameof(max), max, "The higher limit is 6 or 7 lives.");

    internal static TimeSpan LeftOf(Utility.Timer? timer) => timer?.Span ?? default;

    internal static string Write(TimeSpan time) => TimerHolder.Write(time, TimerDisplayFormat.Heart);
}
