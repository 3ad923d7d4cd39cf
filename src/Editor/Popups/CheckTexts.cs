using Dovudaz.View;
using static Dovudaz.LevelChecks;

namespace Custom;

/// <summary>Texts for designers about the problems in a level, and how to fix them.</summary>
internal static class CheckTexts
{
    private const string Harmless = "You can save the level anyway.";

    // Texts for designers that replace messages written for developers.
    private static readonly Dictionary<string, string> Plain = new()
    {
        ["Portal infinite loop!!"] = "Pieces fall from gate to gate forever.",
        ["FillEntityMission error: {thing}"] = "The goal asks for more than the board has room for: {thing}",
        ["Level HasTimeBomb. But TimeBombGlobalSetting is not EXIST!!!"] = "The level doesn't set the number from which new alarm clocks count down.",
        ["timeBombGlobalSetting.Parameter.creationTimeCount IS ZERO!!!"] = "New alarm clocks start at 0, so they go off immediately.",
    };

    private static readonly Dictionary<string, string> Help = new()
    {
        [DestroyEntityMissionVerify.Name] = "Place more of them, or ask for fewer.",
        [HitEntityMissionVerify.Name] = "Place more of them, or ask for fewer hits.",
        [FillEntityMissionVerify.Name] = "Ask for fewer, or open more tiles.",
        [PortalVerify.Name] = "Move the gate, or change the directions in which pieces fall.",
        [PuzzleVerify.Name] = "Place one, or remove the goal.",
        [GoalNeedsVerify.Name] = "Place what is missing, or remove the goal.",
        [LanternVerify.Name] = "Replace one of them with a lantern that isn't lit.",
        [CreatorVerify.Name] = "Remove everything else from this tile.",
        [InvisibleTileVerify.Name] = "Remove it, or open the tile.",
        [TimeBombPieceCreationVerify.Name] = "Enter a number above 0 in the panel for alarm clocks.",
        [ColorVerify.Name] = "Select more colors in the panel for colors.",
        [FallVerify.Name] = "Change the direction in which pieces fall from this tile.",
        [MysteryPieceVerify.Name] = "Enter a number for a piece in the panel for mystery boxes.",
        [MissionDifferenceVerify.Name] = "Remove one of the two goals.",
        [PathEntityVerify.Name] = "Draw it again in one stroke.",
        [ScoreVerify.Name] = "Give each star a higher score than the one before.",
        [CameraVerify.Name] = "Enlarge an area in the panel for the camera.",
        [CameraMissionVerify.Name] = "Players could never leave this area. Place more, or ask for fewer.",
    };

    // For each rule, the panel in which its problems can be fixed.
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
