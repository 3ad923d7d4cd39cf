namespace Dovudaz;

/// <summary>
/// Runs several abilities one after another. Each waits until the one before has hit all its tiles, so that tiles in both areas
/// are hit twice.
/// </summary>
public class MultiAbility(params Ability[] abilities) : Ability
{
    private const float Pause = 0.1f; // seconds between two abilities

    private Ability[] _abilities = [.. abilities];

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        Array.TrueForAll(_abilities, ability => ability.CanUseAbility(controller, targets));

    public override Task Run(IPlayGameController controller, Tile[] targets) => Release(RunAll(controller, targets));

    public override Ability Clone()
    {
        var clone = (MultiAbility)base.Clone();
        clone._abilities = Array.ConvertAll(_abilities, ability => ability.Clone());
        return clone;
    }

    private async Task RunAll(IPlayGameController controller, Tile[] targets)
    {
        foreach (var tile in targets) tile.LockDrop(); // keeps the board from settling between two abilities
        try
        {
            for (var i = 0; i < _abilities.Length; i++)
            {
                if (i > 0) await controller.Clock.Wait(Pause);
                await _abilities[i].Run(controller, targets);
                await _abilities[i].Hits;
            }
        }
        finally
        {
            foreach (var tile in targets) tile.UnlockDrop();
        }
    }
}
