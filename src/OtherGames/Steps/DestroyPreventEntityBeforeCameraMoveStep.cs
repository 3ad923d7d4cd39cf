namespace Dovudaz;

/// <summary>Step that removes the remaining obstacles from a completed section before the camera moves to the next section.</summary>
/// <param name="delay">Pause after each obstacle.</param>
public class DestroyPreventEntityBeforeCameraMoveStep(TimeSpan delay) : AfterMatchStep
{
    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (controller.CurrentCameraDetailParameter is not { } section || !section.IsDone(controller)
            || CameraGlobalSetting.SectionsOf(controller) is not { Count: > 0 } sections || sections[^1] == section) return StepResult.FINISHED;

        foreach (var tile in controller.PlayingTiles)
        {
            if (!tile.HasPreventMatchOrMoveEntity()) continue;

            tile.HitInfinite(controller, HitType.INFINITE, hitAbility: null, hasSpread: false);
            if (delay > TimeSpan.Zero) await controller.Clock.Wait((float)delay.TotalSeconds);
        }

        return StepResult.FINISHED;
    }
}
