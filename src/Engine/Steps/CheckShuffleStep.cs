namespace Dovudaz;

/// <summary>Shuffles the board when it offers no move.</summary>
public class CheckShuffleStep : AfterMatchStep
{
    public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (controller.IsMissionCompleted()
            || InteractionHelper.IsInteractable(controller, controller.CreateCurrentCameraBoardArea()))
            return Finished;

        controller.OnShuffle();
        return ShuffleImplementation.Shuffle(controller, ShuffleReason.NO_MATCH, isUnstable: false);
    }
}
