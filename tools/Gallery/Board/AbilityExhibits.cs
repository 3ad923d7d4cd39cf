/*
 * Makes one exhibit for each row of a table, showing how a special piece or a pair of them clears
 * the board over time. Show writes the pieces into a text board, slows the world's clock and gives
 * one MarkingView to both Landscape and a Trigger. Trigger owns the game session: it loads the
 * board, waits until the game is ready and sets the pieces off once. The view is told of the
 * abilities that follow and writes on the hit tiles how much time has passed since the first.
 */
using System.Globalization;
using System.Numerics;
using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>Special pieces and combinations in slow motion. Each tile shows how many milliseconds after the trigger it was hit.</summary>
internal static class AbilityExhibits
{
    /// <summary>
    /// The digits 1 and 2 are slots for the pieces to trigger. They lie at columns 4 and 5 of row
    /// 4, counted from zero, and Trigger finds them again by these coordinates. Spaces separate the
    /// tiles because a piece can take two characters, such as "*b".
    /// </summary>
    private const string Board = """
        + + + + + + + + +
        f b d a f b c d a
        c c b e a d f b c
        a b d f c b a e d
        d f a e b c d f a
        b c e f 1 2 e b c
        e a d b c f a d b
        c f b a d e c f e
        a d c f e b d a c
        f b e a d c b f d
        """;

    private const float SlowMotion = 0.25f;

    private static readonly (string Name, string First, string? Second)[] Rows =
    [
        ("line", "|a", null), ("bomb", "*b", null), ("cross", "Xc", null), ("rocket", "^d", null), ("rainbow", "%", null),
        ("line-line", "|a", "-b"), ("line-bomb", "|a", "*b"), ("bomb-bomb", "*a", "*b"),
        ("cross-line", "Xe", "-b"), ("cross-bomb", "Xe", "*b"), ("cross-cross", "Xe", "Xb"),
        ("rainbow-fruit", "%", "f"), ("rainbow-line", "%", "-b"), ("rainbow-bomb", "%", "*b"), ("rainbow-cross", "%", "Xb"),
        ("rainbow-rocket", "%", "^b"), ("rainbow-rainbow", "%", "%"),
        ("rocket-line", "^e", "-b"), ("rocket-bomb", "^e", "*b"), ("rocket-rocket", "^e", "^b"),
    ];

    public static readonly Exhibit[] All = Array.ConvertAll(Rows, row => new Exhibit(
        $"ability/{row.Name}", "in slow motion, with the time of each hit", world => Show(world, row.First, row.Second), Seconds: 4));

    private static void Show(World world, string first, string? second)
    {
        world.Clock.Speed = SlowMotion;
        var view = new MarkingView();
        // Without a second piece, slot 2 gets the ordinary "f", and the last argument tells
        // Trigger to hit the first piece instead of moving the two together.
        Landscape.Show(world, view, new Trigger(view, Board.Replace("1", first).Replace("2", second ?? "f"), second is null));
    }

    /// <summary>Starts a game on the board, and triggers the pieces in its center once.</summary>
    private sealed class Trigger(PlayGameView view, string board, bool isAlone) : Trait, IDisposable
    {
        private readonly PlayGameController _session = new(new CustomGameInitializer(), view, seed: 1);
        private bool _isTriggered;

        protected override void OnCreated()
        {
            view.Initialize(_session);
            TextBoard.Load(_session, board, moves: 100, PlainGame.EndlessGoal());
            _session.StartGame();
        }

        protected override void OnUpdate()
        {
            _session.Update();
            // The state can become READY again after the pieces have gone off, so the flag
            // prevents a second trigger.
            if (_isTriggered || _session.GetCurrentStateIndex() != GameStateIndex.READY) return;
            _isTriggered = true;
            var (first, second) = (_session.GetTile(4, 4)!, _session.GetTile(5, 4)!);
            if (isAlone) _session.UseAbility(new HitOneTileAbility(hasSpread: false, HitType.ABILITY), [first]);
            else _session.HandleUserInput([first, second]);
        }

        protected override void OnDestroyed() => Dispose();

        public void Dispose() => _session.Dispose();
    }

    /// <summary>A view of the board that writes the time of each hit on its tile.</summary>
    private sealed class MarkingView : PlayGameView
    {
        private double? _start;

        public override Task OnPrepareAbility(Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles, Action<Tile> onTileComplete)
        {
            // A match doesn't start the time, because the special piece is what is measured. Later
            // abilities in the same chain keep the first start, so all labels count from one
            // moment.
            if (ability is not MatchAbility) _start ??= World.Clock.Now;
            return base.OnPrepareAbility(ability, targetTiles, affectedTiles, tile =>
            {
                Mark(tile);
                onTileComplete(tile);
            });
        }

        private void Mark(Tile tile)
        {
            // The difference is null as long as no start is set, and the label then shows 0. With
            // a start at 2.0 and a hit at 2.35 it shows 350.
            var milliseconds = (int)Math.Round(1000 * (World.Clock.Now - _start ?? 0));
            CameraOffset.Add(new Thing("Time", new Label(milliseconds.ToString(CultureInfo.InvariantCulture), 22) { SortingLayer = "MissionEffect" })
            {
                Position = GetTilePosition(tile) + new Vector2(0, -24),
                Scale = new(Picture.PerWorldUnit),
            });
        }
    }
}
