/*
 * Offers the actions that only make sense on the level map, as a block that CheatView places below
 * its heading. Go and Enter both lead to GoToLevel, which clamps the number, scrolls the map
 * through Show and then opens the popup of the level. Actions that need the map close the panel
 * first, while a change of the level set leaves it open and redraws the map behind it.
 */
using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Section of the cheat tab for the level map: go to a level, change the set of levels, reset all progress.</summary>
public sealed class LevelPageCheatView : ProbeboardView
{
    public const float Height = 188;

    private const float ButtonX = 380, ButtonWidth = 230;

    private readonly TextField _level;
    /// <summary>
    /// Last value of Navigation.NextLevel that the field has shown. Only a change overwrites the
    /// field, so a number that the tester is typing stays.
    /// </summary>
    private int _next = Navigation.NextLevel;
    private readonly DropDown _sets;

    /// <param name="y">Distance of this section from the top of the tab.</param>
    public LevelPageCheatView(float y) : base("LevelPageCheatView", Height)
    {
        (Thing.Box!.AnchorMin, Thing.Box.AnchorMax) = (new(0.5f, 1), new(0.5f, 1));
        // The offset runs from the top center of the tab to the middle of this box: with y = 44 it
        // is -44 - 94 = -138.
        Thing.Box.Offset = new(0, -y - Height / 2);
        AddFrame(0, Height);
        Write("Go to level", 18, 18, 130);
        _level = AddField(_next.ToString(CultureInfo.InvariantCulture), 150, 18, 110, char.IsAsciiDigit, entered: GoToLevel, isCentered: true);
        AddButton("Go", 272, 15, 90, GoToLevel);
        AddButton("Show first level", ButtonX, 15, ButtonWidth, () => Show(1));

        Write("Set of levels", 18, 74, 130);
        _sets = AddDropDown(
            150, 74, 212, [.. Sets.Postfixes], Sets.Postfixes.ToList().IndexOf(Sets.GetPostfix()), set => Select(Sets.Postfixes.ElementAt(set)));
        AddButton("Automatic", ButtonX, 71, ButtonWidth, () => Select(""));

        Write("Deletes all stars and progress.", 18, 130, 340, 18, Quiet);
        AddButton("Reset progress", ButtonX, 127, ButtonWidth, ResetProgress, "edit_button_red");
    }

    private static DataSetManager.DataSetManager Sets => DataSetManager.DataSetManager.Current;

    // Updates the level number in the text field after a cheat has changed the player's progress.
    protected override void OnUpdate()
    {
        if (Navigation.NextLevel == _next) return;
        _next = Navigation.NextLevel;
        _level.Text = _next.ToString(CultureInfo.InvariantCulture);
    }

    private static void Show(int level)
    {
        ProbeboardManager.Instance.CloseProbeboard();
        World.Current.Scenes.Active.Root.FindBelow<LevelEpisodeView>()?.MoveContentToLevel(level);
    }

    private static void ResetProgress()
    {
        // Levels count from 1, and the last one is included.
        for (var level = 1; level <= ThemeInfo.Current.MaxLevel; level++) StarCount.Set(level, 0);
        PlayerInfo.ResetProgress();
        Preferences.Current.Save();
        ProbeboardManager.Instance.CloseProbeboard();
        Navigation.RedrawMap();
    }

    private void GoToLevel()
    {
        // The field takes only digits, but it can be empty or hold a number too large for an int;
        // then nothing happens and the panel stays open.
        if (!int.TryParse(_level.Text, CultureInfo.InvariantCulture, out var number)) return;
        var level = Math.Clamp(number, 1, ThemeInfo.Current.MaxLevel);
        Show(level);
        LevelPage.ShowReadyPopup(level);
    }

    private void Select(string set)
    {
        Sets.ManualPostfix = set;
        // Asks for the set in use instead of looking up the argument, because "Automatic" passes
        // no entry to select.
        _sets.SelectedIndex = Sets.Postfixes.ToList().IndexOf(Sets.GetPostfix());
        Navigation.RedrawMap();
    }
}
