namespace Custom.Trials;

/// <summary>
/// Animations of dynamic rainbows and fly-aways. The beams are slow, so that more pieces fall in before the search ends. The
/// rockets can change their target in the air.
/// </summary>
internal sealed class DynamicShow(PlayGameView view) : Trait, IDynamicRainbowAbilityHandler, IDynamicFlyAwayAbilityHandler
{
    private const float BeamSeconds = 0.12f; // time between a beam and the search for the next tile
    private const int ColorCount = 6;

    private readonly Dictionary<Tile, Rainbow> _rainbows = []; // beams that are being shown, by the tile of their rainbow
    private readonly Dictionary<FlyAwayAttackData, FlyAwayAnimator> _rockets = [];

    private CancellationToken SessionEnd => view.Controller.CancellationToken;

    public Task OnAppearDynamicRainbow(DynamicRainbowAbility ability)
    {
        var start = ability.TileOnActivated!;
        Blast blast = new(view, ability, [start], [], _ => { });
        var rainbow = _rainbows[start] = new(new(blast, start), []);
        rainbow.Beams.Appear();
        blast.PlaySound("rainbow_hit");
        return Wait.Seconds(BeamSeconds, SessionEnd);
    }

    public Task OnRainbowBeam(RainbowBeamData beamData)
    {
        var (beams, effects) = _rainbows[beamData.StartTile];
        effects.Add(beams.Send(beamData.TargetTile, BeamSeconds));
        return Wait.Seconds(BeamSeconds, SessionEnd);
    }

    public async Task OnDisappearDynamicRainbow(DynamicRainbowAbility ability)
    {
        if (!_rainbows.Remove(ability.TileOnActivated!, out var rainbow)) return;
        var (beams, effects) = rainbow;
        try
        {
            var seconds = GameParametersManager.Instance.AfterBeamDelay;
            beams.Disappear(seconds);
            await Wait.Seconds(seconds, SessionEnd);
        }
        finally
        {
            foreach (var beam in effects) beams.Retract(beam).Forget();
            beams.End();
        }
    }

    public async Task OnDynamicFlyAway(FlyAwayAttackData attackData, int order)
    {
        var start = attackData.StartTile ?? attackData.TargetTile;
        var color = start.GetColor() is { IsReal: true } tileColor ? tileColor : new ColorIndex((start.Index + order) % ColorCount);
        try
        {
            await (_rockets[attackData] = new(view, start, attackData.TargetTile, color)).Animate(ability: null, order);
        }
        finally
        {
            _rockets.Remove(attackData);
        }
    }

    public void OnDynamicFlyAwayChangeTarget(FlyAwayAttackData attackData) => Aim(attackData);

    // Aims again in every frame, because the target of a rocket may be falling.
    protected override void OnUpdate()
    {
        foreach (var attack in _rockets.Keys) Aim(attack);
    }

    private void Aim(FlyAwayAttackData attack)
    {
        if (_rockets.TryGetValue(attack, out var rocket)) rocket.End = DynamicFlyAwayAbility.GetCurrentTargetTile(view.Controller, attack);
    }

    private sealed record Rainbow(RainbowBeams Beams, List<EffectHandler?> Effects);
}
