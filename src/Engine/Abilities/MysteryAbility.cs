namespace Dovudaz;

/// <summary>Creates a random entity on the target tile, with the weights set by the level.</summary>
public class MysteryAbility : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => GetMystery(controller) is not null;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        TileOnActivated = targets[0];
        var entities = new ProbabilityCounter<Entity>(controller.Random);
        foreach (var entry in GetMystery(controller)?.GeneratableEntities ?? [])
        {
            if (entry.Entity is { } entity) entities.Add(entry.Probability, entity);
        }

        if (entities.IsValid) targets[0].Create(controller, entities.Get());
        return Task.CompletedTask;
    }

    private static MysteryParameter? GetMystery(IPlayGameController controller) =>
        controller.GetGlobalSetting<GlobalSetting>(GlobalSettingIndex.MYSTERY)?.GetParameter() as MysteryParameter;
}
