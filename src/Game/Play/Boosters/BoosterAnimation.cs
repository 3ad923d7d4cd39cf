namespace Custom;

/// <summary>The tool that is seen at work before its ability goes off.</summary>
internal static class BoosterAnimation
{
    private const float Size = 120;

    /// <summary>Ends with the blow.</summary>
    public static async Task Play(CustomPlayGameView view, PlayBoosterInfo booster, Tile[] tiles)
    {
        var picture = view.World.Pictures[booster.Picture];
        var opacity = new Opacity();
        var tool = new Thing(booster.Name, new SortGroup { SortingLayer = "GameFront" }, opacity)
        {
            new Thing("Picture", new Sprite(picture)) { Scale = new(Picture.PerWorldUnit * Size / picture.Size.Y) },
        };
        var away = booster.Swing > 0 ? new Vector2(40, 30) : Vector2.Zero; // whoever strikes stands beside
        (tool.Position, tool.Scale) = (view.GetTilePosition(tiles[0]) + away, new(0.3f));
        view.CameraOffset.Add(tool);
        view.Controller.CancellationToken.Register(tool.Destroy);

        await new Sequence()
            .Add(tool.ScaleTo(1, 0.18f).With(Ease.OutBack))
            .Beside(tool.TurnBy(-booster.Swing / 2, 0.18f))
            .Add(tool.TurnBy(booster.Swing, 0.14f).With(Ease.InCubic));
        if (tool.IsGone) return; // the level was left
        view.World.Sounds.Play(booster.Sound);
        if (!booster.IsSwitch) view.ShakeBoard();
        _ = new Sequence()
            .Add(booster.IsSwitch ? tool.SlideTo(view.GetTilePosition(tiles[^1]), 0.3f) : tool.TurnBy(-booster.Swing / 4, 0.12f))
            .Add(opacity.FadeTo(0, 0.15f))
            .Then(tool.Destroy);
    }
}
