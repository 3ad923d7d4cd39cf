namespace Dovudaz;

/// <summary>Shuffles the board when it offers no move.</summary>
public class CheckShuffleStep : AfterMatchStep
{
    public override bool IsValidForStep(IPlayGameController controller) => true;

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (controller.IsMissionCompleted()
            || InteractionHelper.IsInteractable(controller, controller.CreateCurrentCameraBoardArea()))
            return StepResult.FINISHED;

        controller.OnShuffle();
        var result = await ShuffleImplementation.Shuffle(controller, ShuffleReason.NO_MATCH, isUnstable: false);
        return result == StepResult.FINISHED ? StepResult.REPEAT : result; // what settles now may take the move away
    }
}
