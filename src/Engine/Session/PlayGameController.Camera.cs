namespace Dovudaz;

// The section of a tall level that is played now. A level without sections is played as a whole.
public partial class PlayGameController
{
    private List<Tile>? _section;

    public CameraDetailParameter? CurrentCameraDetailParameter { get; private set; }

    public List<Tile> PlayingTiles =>
        CurrentCameraDetailParameter is { } camera ? _section ??= Tiles.FindAll(camera.IsInsideCamera) : Tiles;

    public bool IsInsideCurrentCamera(Tile tile) => CurrentCameraDetailParameter?.IsInsideCamera(tile) != false;

    /// <summary>Whether the player may touch it.</summary>
    public bool IsVisibleInCamera(Tile tile) => IsInsideCurrentCamera(tile);

    public BoardArea? CreateCurrentCameraBoardArea() => CurrentCameraDetailParameter?.CreateBoardArea();

    public void ChangeCamera(CameraDetailParameter? nextCamera)
    {
        CurrentCameraDetailParameter = nextCamera;
        _section = null;
    }

    /// <summary>A copy has sections of its own, with goals that count its own board.</summary>
    private void CopySectionsFrom(PlayGameController source)
    {
        if (CameraGlobalSetting.SectionsOf(this) is not { Count: > 0 } sections) return;

        foreach (var section in sections) section.Missions = section.Missions.ConvertAll(mission => mission?.CloneFor(this));
        if (source.CurrentCameraDetailParameter is { } current && CameraGlobalSetting.SectionsOf(source)!.IndexOf(current) is var index and >= 0)
            ChangeCamera(sections[index]);
    }

    public Task OnChangeCamera(BoardArea boardArea, bool withAnimation)
    {
        foreach (var tile in Tiles)
        {
            if (boardArea.IsInside(tile)) tile.Checked = true;
        }

        return _view?.ChangeCameraAsync(boardArea, withAnimation) ?? Task.CompletedTask;
    }
}
