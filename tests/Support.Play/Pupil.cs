namespace Coppermere.Support;

/// <summary>Does with the mouse what a lesson asks for, a while after it is shown.</summary>
public sealed class Pupil : Trait
{
    private const float SecondsToLook = 2.5f;

    private TutorialInfo? _info;

    private Thing Root => World.Scenes.Active.Root;

    protected override void OnUpdate()
    {
        if (TutorialPopup.GetCurrentTutorialInfo() == _info) return;
        _info = TutorialPopup.GetCurrentTutorialInfo();
        if (_info is not null) Follow(_info).Forget();
    }

    private async Task Follow(TutorialInfo info)
    {
        await Wait.Seconds(SecondsToLook, WhileLive);
        if (TutorialPopup.GetCurrentTutorialInfo() != info) return; // somebody was faster
        var (from, to) = (PlaceOf(info), info.Demand is { To: { } cell } ? PlaceOf(cell) : PlaceOf(info));
        World.Input.ReportDown(from);
        World.Input.ReportMove(to);
        World.Input.ReportUp(to);
    }

    private Vector2 PlaceOf(TutorialInfo info) =>
        info.Demand is var (from, _) ? PlaceOf(from)
        : info.BoosterMasks is [var booster, ..] ? Root.FindBelow<BoosterHolder>()!.GetButton(booster.BoosterType)!.WorldPosition
        : Vector2.Zero;

    private Vector2 PlaceOf(Cell cell)
    {
        var view = Root.FindBelow<CustomPlayGameView>()!;
        return view.GetTileView(view.Controller.GetTile(cell.X, cell.Y)!)!.Thing.WorldPosition;
    }
}
