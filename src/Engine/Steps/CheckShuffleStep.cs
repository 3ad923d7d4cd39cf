namespace Dovudaz;

/// <summary>Shuffles the board when no move is possible.</summary>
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
        return result == StepResult.FINISHED ? StepResult.REPEAT : result; // pieces that fall after the shuffle may remove the possible move again
    }
}
