namespace Custom;

/// <summary>The treasure chest. When it opens, light shines out of it and the rewards jump into the air.</summary>
public sealed class RewardChest : Part
{
    private const float TrembleSeconds = 0.5f; // how long the chest trembles before the lid opens
    private const float RewardSize = 130;

    private readonly Thing _closed = new("Closed", Box.Fill(), new Image("reward_chest_closed") { TakesTouches = false });
    private readonly Thing _back = new("Back", Box.Fill(), new Image("reward_chest_open_back") { TakesTouches = false }) { Active = false };
    private readonly ChestGold _gold = new() { Thing = { Active = false } };
    private readonly Thing _front = new("Front", Box.Fill(), new Image("reward_chest_open_front") { TakesTouches = false }) { Active = false };
    private readonly Thing _rays = new("Rays", new Box(1600, 1600, 0, 130), new Image("rays") { TakesTouches = false }, new ShineRotate(10))
    {
        Scale = Vector2.Zero,
    };
    private readonly Thing _confetti = new("Confetti", new Box(0, 0, 0, 835), new SortGroup());
    private readonly Thing _rewards = new("Rewards", Box.Fill());

    public RewardChest() : base("Chest", new Box(430, 382, 0, -175)) => Add(_rays, _back, _gold.Thing, _rewards, _front, _closed, _confetti);

    public IReadOnlyList<GainedRewardItem> Rewards => _rewards.FindAllBelow<GainedRewardItem>();

    /// <param name="from">World position from which the chest jumps to its place. Null if it appears there.</param>
    public Sequence Appear(Vector2? from = null)
    {
        if (from is null) return new Sequence().Add(Thing.CustomEnlarge(0.3f));
        var place = Thing.Position;
        Thing.WorldPosition = from.Value;
        return new Sequence().Add(Thing.JumpTo(place, 160, 0.6f)).Join(Thing.ScaleTo(1, 0.6f).From(new(0.2f)).With(Ease.InOutSine));
    }

    /// <param name="rewards">At most eight rewards, which the player already owns.</param>
    public void Fill(IReadOnlyList<RewardInfo> rewards)
    {
        _gold.Fill(rewards);
        foreach (var reward in rewards)
        {
            var item = new GainedRewardItem(reward, new(RewardSize, RewardSize));
            item.Thing.Scale = Vector2.Zero;
            item.Thing.Add(new Thing("Shine", new Box(260, 260), new Image("shine_small") { TakesTouches = false }, new ShineRotate(25)));
            item.Thing.Children[^1].Index = 0;
            _rewards.Add(item);
        }
    }

    /// <summary>Trembles, opens, and makes the rewards jump out.</summary>
    public Sequence Open()
    {
        var opening = new Sequence().Add(_closed.PunchAngle(7, TrembleSeconds, swings: 9)).Call(FlyOpen).Add(_rays.ScaleTo(1, 0.4f).With(Ease.OutBack));
        var places = Places(Rewards.Count).ToArray();
        for (var i = 0; i < places.Length; i++) opening.At(TrembleSeconds + 0.1f * i, Leap(Rewards[i].Thing, places[i]));
        return opening;
    }

    /// <summary>Hides the chest. The rewards stay in the air.</summary>
    public void Vanish()
    {
        foreach (var part in new[] { _rays, _back, _gold.Thing, _front }) part.CustomShrink();
    }

    private void FlyOpen()
    {
        _closed.Active = false;
        _back.Active = _gold.Thing.Active = _front.Active = true;
        Thing.PunchScale(new(-0.08f, 0.12f), 0.4f, swings: 3);
        EffectHandler.CreateEffect("ClearConfetti", _confetti);
        World.Sounds.Play("treasure_get");
    }

    private Sequence Leap(Thing item, Vector2 place) => new Sequence()
        .Call(() => World.Sounds.Play("sfx_reward_chest_jump"))
        .Add(item.JumpTo(place, 90, 0.45f))
        .Join(item.ScaleTo(1, 0.4f).With(Ease.OutBack));

    /// <summary>Positions of the rewards: an arch above the chest, or two arches for five or more.</summary>
    private static IEnumerable<Vector2> Places(int count)
    {
        var below = count > 4 ? count / 2 : 0;
        return [.. Arch(count - below, 465), .. Arch(below, 285)];

        static IEnumerable<Vector2> Arch(int count, float top)
        {
            for (var i = 0; i < count; i++)
            {
                var fromMiddle = i - (count - 1) / 2f;
                yield return new(fromMiddle * (count > 3 ? 165 : 200), top - (count > 3 ? 35 : 100) * fromMiddle * fromMiddle);
            }
        }
    }
}
