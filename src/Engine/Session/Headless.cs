namespace Dovudaz;

/// <summary>Runs a session without a view as fast as possible.</summary>
public static class Headless
{
    private const int FrameLimit = 10_000;

    /// <summary>Updates the session until the player can move or the level has ended. Returns false if the board never settles.</summary>
    public static bool Settle(this PlayGameController controller, int frameLimit = FrameLimit)
    {
        for (var frame = 0; frame < frameLimit; frame++)
        {
            if (controller.IsWaiting()) return true;
            controller.Update();
        }

        return controller.IsWaiting();
    }

    /// <summary>Makes a move and settles the board. Returns false if the board never settles.</summary>
    public static bool Play(this PlayGameController controller, params Tile[] tiles)
    {
        controller.HandleUserInput(tiles);
        return controller.Settle();
    }
}
