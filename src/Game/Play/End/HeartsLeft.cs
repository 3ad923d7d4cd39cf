using HeartSystem;

namespace Custom;

/// <summary>The player's lives in a row, of which the last one has just gone.</summary>
public sealed class HeartsLeft : Part
{
    private const float Size = 60;

    private (bool AreEndless, int Left, int Max)? _shown;
    private Image? _lost; // a new one may come at any time

    public HeartsLeft(Box place) : base("Hearts", place, new Row(gap: 6)) { }

    /// <summary>The lost one grows pale.</summary>
    public void ShowLoss()
    {
        if (_lost is null) return;
        _lost.IsGrey = true;
        _lost.FadeTo(0.45f, 0.4f);
        _lost.Thing.PunchScale(new(-0.35f), 0.5f, swings: 3);
    }

    protected override void OnEnabled() => Follow().Forget();

    // Who has none left can buy some before he tries again.
    private async Task Follow()
    {
        while (HeartManager.UseHeartSystem)
        {
            var lives = (HeartManager.IsInfiniteHeart, HeartManager.GetHeart(), HeartManager.GetMaxHeart());
            if (lives != _shown) Show(lives);
            await Wait.Seconds(1, WhileLive);
        }
    }

    private void Show((bool AreEndless, int Left, int Max) lives)
    {
        var isFirst = _shown is null;
        (_shown, _lost) = (lives, null);
        Thing.Clear();
        if (lives.AreEndless)
        {
            AddHeart("item_hearts_endless");
            return;
        }

        for (var i = 0; i < lives.Max; i++)
        {
            var heart = AddHeart("heart");
            if (i == lives.Left && isFirst) _lost = heart;
            else if (i >= lives.Left) (heart.IsGrey, heart.Tint) = (true, Color.White.WithAlpha(0.45f));
        }
    }

    private Image AddHeart(string picture)
    {
        var heart = new Image(picture) { TakesTouches = false };
        Thing.Add(new Thing("Heart", new Box(Size, Size), heart));
        return heart;
    }
}
