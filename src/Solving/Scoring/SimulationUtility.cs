namespace Dovudaz;

/// <summary>Simulates a move on a copy of the level.</summary>
public static class SimulationUtility
{
    private const int MaxFrames = 100;

    public static SimulationResult Simulate(PlayGameController controller, IInteraction interaction, IWeightStrategy weightStrategy)
    {
        var copy = controller.Clone();
        Initialize(copy);
        var result = GenerateResult(copy, weightStrategy);
        ProgressOneStep(copy, interaction);
        copy.SubjectManager.UnsubscribeSubjects(result);
        result.CompareGoals(controller);
        return result;
    }

    /// <summary>Keeps lucky cascades out of the score: new pieces have no color, and nothing is shuffled.</summary>
    private static void Initialize(PlayGameController copy)
    {
        if (copy.GetState(GameStateIndex.AFTER_PLAY) is AfterPlayGameState afterPlay)
            afterPlay.Steps.RemoveAll(step => step is CheckShuffleStep or CheckSpecialPieceCreatorStep);
        foreach (var tile in copy.Tiles)
        {
            if (tile.GetEntity<Creator>() is { } creator) creator.ForceSpawnDummyPiece = true;
        }
    }

    private static SimulationResult GenerateResult(PlayGameController copy, IWeightStrategy weightStrategy)
    {
        SimulationResult result = new(copy, weightStrategy);
        copy.SubjectManager.SubscribeSubjects(result);
        return result;
    }

    private static void ProgressOneStep(PlayGameController copy, IInteraction interaction)
    {
        copy.HandleUserInput(Array.ConvertAll(interaction.InputTiles, tile => copy.Tiles[tile.Index]));
        for (var frame = 0; frame < MaxFrames; frame++)
        {
            copy.Update();
            if (copy.GetCurrentStateIndex() is GameStateIndex.READY or GameStateIndex.FAIL || copy.IsMissionCompleted()) break;
        }
    }
}
