namespace Dovudaz;

// The current section of a tall level. A level without sections is played as a whole.
public partial class PlayGameController
{
    private List<Tile>? _section;

    public CameraDetailParameter? CurrentCameraDetailParameter { get; private set; }

    public List<Tile> PlayingTiles =>
        CurrentCameraDetailParameter is { } camera ? _section ??= Tiles.FindAll(camera.IsInsideCamera) : Tiles;

    public bool IsInsideCurrentCamera(Tile tile) => CurrentCameraDetailParameter?.IsInsideCamera(tile) != false;

    /// <summary>True if the tile is in the current section. Players can select only such tiles.</summary>
    public bool IsVisibleInCamera(Tile tile) => IsInsideCurrentCamera(tile);

    public BoardArea? CreateCurrentCameraBoardArea() => CurrentCameraDetailParameter?.CreateBoardArea();

    public void ChangeCamera(CameraDetailParameter? nextCamera)
    {
        CurrentCameraDetailParameter = nextCamera;
        _section = null;
    }

    /// <summary>Gives the clone its own sections, with goals that count the clone's board.</summary>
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
