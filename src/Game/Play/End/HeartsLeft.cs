using HeartSystem;

namespace Custom;

/// <summary>The player's lives in a row. Can show how the last one was lost.</summary>
public sealed class HeartsLeft : Part
{
    private const float Size = 60;

    private (bool AreUnlimited, int Left, int Max)? _shown;
    private Image? _lost; // the life that was just lost; null once the number of lives has changed

    public HeartsLeft(Box place) : base("Hearts", place, new Row(gap: 6)) { }

    /// <summary>Fades out the life that was just lost.</summary>
    public void ShowLoss()
    {
        if (_lost is null) return;
        _lost.IsGray = true;
        _lost.FadeTo(0.45f, 0.4f);
        _lost.Thing.PunchScale(new(-0.35f), 0.5f, swings: 3);
    }

    protected override void OnEnabled() => Follow().Forget();

    // Checks once a second, because the player can buy lives or get a new one while the number is visible.
    private async Task Follow()
    {
        while (HeartManager.UseHeartSystem)
        {
            HeartManager.RestoreDueHearts();
            var lives = (HeartManager.IsInfiniteHeart, HeartManager.GetHeart(), HeartManager.GetMaxHeart());
            if (lives != _shown) Show(lives);
            await Wait.Seconds(1, WhileLive);
        }
    }

    private void Show((bool AreUnlimited, int Left, int Max) lives)
    {
        var isFirst = _shown is null;
        (_shown, _lost) = (lives, null);
        Thing.Clear();
        if (lives.AreUnlimited)
        {
            AddHeart("item_hearts_endless");
            return;
        }

        for (var i = 0; i < lives.Max; i++)
        {
            var heart = AddHeart("heart");
            if (i == lives.Left && isFirst) _lost = heart;
            else if (i >= lives.Left) (heart.IsGray, heart.Tint) = (true, Color.White.WithAlpha(0.45f));
        }
    }

    private Image AddHeart(string picture)
    {
        var heart = new Image(picture) { TakesTouches = false };
        Thing.Add(new Thing("Heart", new Box(Size, Size), heart));
        return heart;
    }
}
