namespace Coppermere.Support;

/// <summary>Follows the instructions of a tutorial with the mouse, a moment after they appear.</summary>
public sealed class TutorialPlayer : Trait
{
    private const float SecondsToRead = 2.5f;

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
        await Wait.Seconds(SecondsToRead, WhileLive);
        if (TutorialPopup.GetCurrentTutorialInfo() != info) return; // the player has already moved on to another step
        var (from, to) = (PositionOf(info), info.RequiredMove is { To: { } cell } ? PositionOf(cell) : PositionOf(info));
        World.Input.ReportDown(from);
        World.Input.ReportMove(to);
        World.Input.ReportUp(to);
    }

    private Vector2 PositionOf(TutorialInfo info) =>
        info.RequiredMove is var (from, _) ? PositionOf(from)
        : info.BoosterMasks is [var booster, ..] ? Root.FindBelow<BoosterHolder>()!.GetButton(booster.BoosterType)!.WorldPosition
        : Vector2.Zero;

    private Vector2 PositionOf(Cell cell)
    {
        var view = Root.FindBelow<CustomPlayGameView>()!;
        return view.GetTileView(view.Controller.GetTile(cell.X, cell.Y)!)!.Thing.WorldPosition;
    }
}
