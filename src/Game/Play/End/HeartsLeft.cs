using HeartSystem;

namespace Custom;

/// <summary>The player's lives in a row, of which the last one has just gone.</summary>
public sealed class HeartsLeft : Part
{
    private const float Size = 60;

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

    protected override void OnCreated()
    {
        if (!HeartManager.UseHeartSystem) return;
        if (HeartManager.IsInfiniteHeart)
        {
            AddHeart("item_hearts_endless");
            return;
        }

        var (left, max) = (HeartManager.GetHeart(), HeartManager.GetMaxHeart());
        for (var i = 0; i < max; i++)
        {
            var heart = AddHeart("heart");
            if (i == left) _lost = heart;
            else if (i > left) (heart.IsGrey, heart.Tint) = (true, Color.White.WithAlpha(0.45f));
        }
    }

    private Image AddHeart(string picture)
    {
        var heart = new Image(picture) { TakesTouches = false };
        Thing.Add(new Thing("Heart", new Box(Size, Size), heart));
        return heart;
    }
}
