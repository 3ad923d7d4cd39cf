namespace Custom.Trials;

/// <summary>During the player's turn, shows which pieces form groups and which special pieces these would leave.</summary>
internal sealed class TapGrounds(PlayGameView view) : Trait
{
    private readonly List<TapGround> _grounds = [];
    private bool _isShown;

    protected override void OnUpdate()
    {
        if (view.TileViews.Count == 0) return;
        if (_grounds.Count == 0) CreateGrounds();
        var isTurn = view.Controller.GetCurrentStateIndex() == GameStateIndex.READY;
        if (isTurn == _isShown) return;
        _isShown = isTurn;
        foreach (var ground in _grounds)
        {
            if (isTurn) ground.Show();
            else ground.Hide();
        }
    }

    private void CreateGrounds()
    {
        foreach (var tileView in view.TileViews)
        {
            var ground = new TapGround(tileView.Tile, view.Mask) { Thing = { Position = view.GetTilePosition(tileView.Tile) } };
            view.CameraOffset.Add(ground.Thing);
            _grounds.Add(ground);
        }
    }
}
