namespace Dovudaz;

/// <summary>Play state of the tap game, in which falling pieces never match by themselves.</summary>
public class SameMatchPlayGameState(GameStateIndex index = GameStateIndex.PLAY, bool canHandleInput = true)
    : PlayGameState(index, canHandleInput, hasSideDrops: false)
{
    public override void ExecuteInteractionInfos(IPlayGameController controller, IEnumerable<IInteraction> interactions)
    {
        base.ExecuteInteractionInfos(controller, interactions);
        ColorGroups.Refresh(controller);
    }

    protected override bool FindDroppableTiles(IPlayGameController controller)
    {
        var hasDropped = base.FindDroppableTiles(controller);
        PreCreate(controller);
        return hasDropped;
    }

    protected override void FindMatch(IPlayGameController controller)
    {
        foreach (var tile in controller.PlayingTiles) tile.Checked = false;
    }

    // Creates one piece for each creator in turn, so that no column uses up the limit of the spawn settings.
    private static void PreCreate(IPlayGameController controller)
    {
        var creators = controller.PlayingTiles.FindAll(tile => tile.GetEntity<PreCreationCreator>() is { IsPreCreatable: true });
        while (creators.Count > 0)
        {
            foreach (var tile in creators.Shuffle(controller.Random))
                tile.GetEntity<PreCreationCreator>()!.PreCreateEntity(controller, tile, canSpawnByGlobalSetting: true);
            creators.RemoveAll(tile => tile.GetEntity<PreCreationCreator>() is not { IsPreCreatable: true });
        }
    }
}
