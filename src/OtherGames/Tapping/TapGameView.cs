using Dovudaz.View;

namespace Custom.Trials;

/// <summary>The board of the tap game: while it is the player's turn, he sees which pieces hang together and what they would leave.</summary>
public sealed class TapGameView : PlayGameView
{
    private readonly List<TapGround> _grounds = [];
    private bool _isShown;

    public override void OnLoadCompleted()
    {
        base.OnLoadCompleted();
        foreach (var tileView in TileViews)
        {
            var ground = new TapGround(tileView.Tile, Mask) { Thing = { Position = GetTilePosition(tileView.Tile) } };
            Tiles.Add(ground.Thing);
            _grounds.Add(ground);
        }
    }

    public override void AfterGameUpdate()
    {
        base.AfterGameUpdate();
        var isTurn = Controller.GetCurrentStateIndex() == GameStateIndex.READY;
        if (isTurn == _isShown) return;
        _isShown = isTurn;
        foreach (var ground in _grounds)
        {
            if (isTurn) ground.Show();
            else ground.Hide();
        }
    }

    public override void ClearAll()
    {
        foreach (var ground in _grounds) ground.Thing.Destroy();
        _grounds.Clear();
        _isShown = false;
        base.ClearAll();
    }
}
