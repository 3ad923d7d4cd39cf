using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

internal static class ClipExhibits
{
    private const float Zoom = 300; // three times the size on the board

    public static readonly Exhibit[] All =
    [
        Exhibit.OnCanvas("motion/clips", "animation clips: a candy machine, a ticking bomb and a spinning top", Show, seconds: 2),
    ];

    private static void Show(Thing canvas)
    {
        Play(SweetMachine(canvas.World.Pictures), "create", 380);
        Play(Bomb(canvas.World.Pictures), "alert", 0);
        Play(SpinningTop(canvas.World.Pictures), "wound", -380);

        void Play(Thing thing, string trigger, float y)
        {
            thing.Position = new(0, y);
            thing.Scale = new(Zoom);
            canvas.Add(thing);
            new Sequence().Pause(0.5f).Call(() => thing.Find<ClipPlayer>()!.SetTrigger(trigger)).Pause(1.5f).Repeat(-1);
        }
    }

    private static Thing SweetMachine(Pictures pictures) =>
        new("Machine", new ClipPlayer(
            new Clip("idle", 0).Move("Lever", Moved.Angle, (0, -16)),
            new Clip("create", 0.6f)
                .Move("Lever", Moved.Angle, (0, -16), (0.15f, 45), (0.45f, -22), (0.6f, -16))
                .Move("Body", Moved.ScaleY, (0.05f, 1), (0.2f, 0.9f), (0.35f, 1.05f), (0.5f, 1))
                .Move("Flap", Moved.ScaleY, (0.1f, 1), (0.25f, 0.15f), (0.45f, 0.15f), (0.6f, 1))
                .PlaySound(0, "generator_lever")
                .Next("idle")))
        {
            new Thing("Lever", new Sprite(pictures["creator_lever"] with { Pivot = new(0.5f, 0.13f) })) { Position = new(0.15f, 0.16f) },
            new Thing("Body", new Sprite(pictures["creator_body"])),
            new Thing("Flap", new Sprite(pictures["creator_flap"] with { Pivot = new(0.5f, 1) })) { Position = new(0, -0.21f) },
        };

    private static Thing Bomb(Pictures pictures) =>
        new("Bomb", new ClipPlayer(
            new Clip("safe", 1),
            new Clip("alert", 0.5f) { Loops = true }
                .Move("Body", Moved.Angle, (0, 0), (0.06f, 7), (0.18f, -7), (0.3f, 5), (0.4f, 0))
                .Move("Body", Moved.Tint, (0, Color.White), (0.2f, Color.Parse("#FF9080")), (0.5f, Color.White))))
        {
            new Thing("Body", new Sprite(pictures["timebomb_red"])),
        };

    private static Thing SpinningTop(Pictures pictures) =>
        new("Top", new ClipPlayer(
            new Clip("idle", 2.4f) { Loops = true }.Move("Top", Moved.Angle, (0, 6), (1.2f, -6), (2.4f, 6)),
            new Clip("wound", 0.9f)
                .Move("Top", Moved.Angle, (0, 0), (0.08f, -22), (0.2f, 18), (0.34f, -14), (0.5f, 10), (0.7f, -4), (0.9f, 6))
                .Move("Top", Moved.ScaleY, (0, 1), (0.08f, 0.88f), (0.2f, 1.08f), (0.34f, 1))
                .Next("idle")))
        {
            new Thing("Top", new Sprite(pictures["spinning_top"] with { Pivot = new(0.5f, 6f / 84) })) { Position = new(0, -0.36f) },
        };
}
