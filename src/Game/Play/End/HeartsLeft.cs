using HeartSystem;

namespace Custom;

/// <summary>The player's lives in a row, of which the last one has just gone.</summary>
public sealed class HeartsLeft : Part
{
    private const float Size = 60;

    private readonly List<Image> _hearts = [];
    private bool _hasLost;

    public HeartsLeft(Box place) : base("Hearts", place, new Row(gap: 6)) { }

    /// <summary>The lost one grows pale.</summary>
    public void ShowLoss()
    {
        if (!_hasLost) return;
        var lost = _hearts[HeartManager.GetHeart()];
        lost.IsGrey = true;
        lost.FadeTo(0.45f, 0.4f);
        lost.Thing.PunchScale(new(-0.35f), 0.5f, swings: 3);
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
        _hasLost = left < max;
        for (var i = 0; i < max; i++)
        {
            AddHeart("heart");
            if (i > left) (_hearts[i].IsGrey, _hearts[i].Tint) = (true, Color.White.WithAlpha(0.45f));
        }
    }

    private void AddHeart(string picture)
    {
        _hearts.Add(new(picture) { TakesTouches = false });
        Thing.Add(new Thing("Heart", new Box(Size, Size), _hearts[^1]));
    }
}
