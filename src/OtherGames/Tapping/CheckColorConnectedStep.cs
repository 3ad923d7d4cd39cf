namespace Dovudaz;

/// <summary>Step that updates the color groups when the board has settled.</summary>
public class CheckColorConnectedStep : AfterMatchStep
{
    public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        ColorGroups.Refresh(controller);
        return Finished;
    }
}
