using System.Numerics;
using Coppermere.OldToolkit;
using Coppermere.Stage;
using Custom;
using TWCommon;

namespace Coppermere.Gallery.Old;

/// <summary>Nine items over which the player can draw a letter with one stroke. The demo recognizes some letters.</summary>
internal sealed class PatternDemo(Label answer) : Trait
{
    private static readonly (string Letter, string Keys)[] Letters = [("Z", "7895123"), ("L", "74123"), ("U", "7412369"), ("N", "1475369"), ("V", "74269")];

    private readonly MeshHolder _trail = new(null, MeshesDemo.SugarStick());
    private readonly List<Vector2> _path = [];

    public static void Show(Thing canvas)
    {
        var answer = new Label("Draw a Z, L, U, N or V", 46, GameText.OnBlue);
        canvas.Add(new Thing("Answer", new Box(680, 80, 0, 590), answer));
        canvas.Add(new Thing("Pattern", new PatternDemo(answer)));
    }

    protected override void OnCreated()
    {
        foreach (var key in Enumerable.Range(1, 9))
        {
            var position = PositionOf(key);
            Thing.Add(new Thing("Back", new Box(170, 170, position.X * 100, position.Y * 100), new Image("slot")));
            Thing.Add(new Thing("Sweet", new Box(100, 100, position.X * 100, position.Y * 100), new Image($"block_{"rygbpoygr"[key - 1]}")));
        }
        Thing.Add(new Thing("Trail", _trail) { Scale = new(100) });
        foreach (var (letter, keys) in Letters)
            InputPatternManager.RegisterPattern(keys, () => answer.Text = $"That is {(letter is "L" or "N" ? "an" : "a")} {letter}!");
        InputManager.onMouseDown += BeginStroke;
        InputManager.onMouseDrag += ContinueStroke;
        Finger.Draw(World, [.. "789513".Select(key => PositionOf(key - '0'))], 0.35f).Forget();
    }

    protected override void OnDestroyed()
    {
        InputManager.onMouseDown -= BeginStroke;
        InputManager.onMouseDrag -= ContinueStroke;
    }

    private Vector2 PositionOf(int key) => new Vector2((key - 1) % 3 - 1, (key - 1) / 3 - 1) * World.Screen / 3;

    private void BeginStroke(Vector2 position)
    {
        _path.Clear();
        _path.Add(position);
    }

    private void ContinueStroke(Vector2 position)
    {
        if (Vector2.Distance(_path[^1], position) < 0.15f) return;
        _path.Add(position);
        _trail.Mesh = TWTool.CreateLineMesh([.. _path], 0.3f, 1.5f, flipY: false, closed: false, LineOffset.Centered);
    }
}
