using Dovudaz.View;
using static Dovudaz.LevelChecks;

namespace Custom;

/// <summary>Texts for designers about the problems in a level, and how to fix them.</summary>
internal static class CheckTexts
{
    private const string Harmless = "You can save all the same.";

    // Replacements for messages that are meant for programmers.
    private static readonly Dictionary<string, string> Plain = new()
    {
        ["Portal infinite loop!!"] = "Pieces fall from gate to gate for ever.",
        ["FillEntityMission error: {thing}"] = "The goal asks for more than there is room for: {thing}",
        ["Level HasTimeBomb. But TimeBombGlobalSetting is not EXIST!!!"] = "Nothing tells from which number new alarm clocks count down.",
        ["timeBombGlobalSetting.Parameter.creationTimeCount IS ZERO!!!"] = "New alarm clocks would go off at once.",
    };

    private static readonly Dictionary<string, string> Help = new()
    {
        [DestroyEntityMissionVerify.Name] = "Put down more of them, or ask for fewer.",
        [HitEntityMissionVerify.Name] = "Put down more of them, or ask for fewer hits.",
        [FillEntityMissionVerify.Name] = "Ask for fewer, or open more tiles.",
        [PortalVerify.Name] = "Put down both halves of a pair, with the same number.",
        [PuzzleVerify.Name] = "Put one down, or take the goal away.",
        [GoalNeedsVerify.Name] = "Put one down, or take the goal away.",
        [LanternVerify.Name] = "Put down a dark one in its place.",
        [CreatorVerify.Name] = "Take it away: what makes pieces stands alone.",
        [InvisibleTileVerify.Name] = "Take it away, or open the tile.",
        [TimeBombPieceCreationVerify.Name] = "Choose a number in the panel for alarm clocks.",
        [ColorVerify.Name] = "Choose more colors in the panel for colors.",
        [FallVerify.Name] = "Turn one of the arrows.",
        [MysteryPieceVerify.Name] = "Choose something in the panel for mystery gifts.",
        [MissionDifferenceVerify.Name] = "Take one of the two goals away.",
        [PathEntityVerify.Name] = "Draw it anew, in one go.",
        [ScoreVerify.Name] = "Let each star ask for more than the one before it.",
        [CameraVerify.Name] = "Make an area in the panel for the camera larger.",
        [CameraMissionVerify.Name] = "Players would never leave it. Put down more, or ask for fewer.",
    };

    // Panels in which the problems can be fixed.
    private static readonly Dictionary<string, PanelKind> Panels = new()
    {
        [DestroyEntityMissionVerify.Name] = ClearInfoComponent.Kind, [HitEntityMissionVerify.Name] = ClearInfoComponent.Kind,
        [FillEntityMissionVerify.Name] = ClearInfoComponent.Kind, [MissionDifferenceVerify.Name] = ClearInfoComponent.Kind,
        [PuzzleVerify.Name] = ClearInfoComponent.Kind, [GoalNeedsVerify.Name] = ClearInfoComponent.Kind,
        [ScoreVerify.Name] = ScoreComponent.Kind, [ColorVerify.Name] = ColorComponent.Kind,
        [TimeBombPieceCreationVerify.Name] = TimeBombComponent.Kind, [TimeBombCountVerify.Name] = TimeBombComponent.Kind,
        [MysteryPieceVerify.Name] = MysteryComponent.Kind, [PermanentPieceSpreaderVerify.Name] = PieceSpreaderComponent.Kind,
    };

    public static PanelKind? PanelFor(string rule) => Panels.GetValueOrDefault(rule);

    public static string Of(LevelFlaw flaw) => (flaw with { Text = Plain.GetValueOrDefault(flaw.Text) ?? flaw.Text }).GetMessage(EntityNames.Of);

    public static string HelpFor(string rule, LevelFlaw flaw) => flaw.IsError ? Help.GetValueOrDefault(rule) ?? "" : Harmless;
}
