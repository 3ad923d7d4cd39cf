namespace Custom;

/// <summary>Bundle that a boss throws. It spins in flight and bursts on its target tile.</summary>
internal sealed class BossBundle : Recycler
{
    private const float Seconds = 0.7f;
    private const float Rise = 130; // height of the flight's arc above the straight line to the target

    private readonly Sprite _sprite = new();

    public static Template Template { get; } = new("BossBundles", () =>
    {
        var bundle = new BossBundle();
        return new("Bundle", new SortGroup { SortingLayer = "GameEffect" }, bundle)
        {
            new Thing("Picture", bundle._sprite) { Scale = new(Picture.PerWorldUnit) },
        };
    });

    public async Task Fly(Vector2 from, Vector2 to)
    {
        var board = Thing.Parent;
        var mark = EffectHandler.CreateEffect("TwoTwoTarget", board, to);
        _sprite.Picture = World.Pictures["boss_bundle"];
        (Thing.Position, Thing.Angle, Thing.Scale) = (from, 0, Vector2.One);
        _ = Thing.TurnBy(from.X < to.X ? -360 : 360, Seconds).With(Ease.Linear);
        var flight = Thing.Run(0, 1, Seconds, Move).With(Ease.Linear);
        await flight;
        mark?.DestroyEffect();
        if (!flight.IsComplete) return; // the level has ended, so the bundle is already back in the pool
        EffectHandler.CreateEffect("BossBundle", board, to);
        Pool.AbandonImmediate(Thing);

        void Move(float progress) => Thing.Position = Vector2.Lerp(from, to, progress) + new Vector2(0, 4 * Rise * progress * (1 - progress));
    }

    protected override void OnDisabled() => World.Motions.Stop(Thing);
}
