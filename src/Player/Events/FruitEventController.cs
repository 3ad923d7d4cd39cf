namespace Coppermere.Player;

/// <summary>An event that asks for fruits of one colour, each time another one.</summary>
public abstract class FruitEventController : CollectEventController
{
    /// <summary>Saved games find the fruit by this.</summary>
    internal const string KeyEnd = "_COLLECT_COLOR_INDEX_KEY";

    private const int Colors = 4; // that all levels have: red, yellow, green and blue

    /// <summary>The fruit that is asked for, by the board's number for its colour.</summary>
    public int CurrentColorIndex => PreferencesHelper.GetCount(ColorIndexKey, Colors - 1);

    protected virtual string ColorIndexKey => Name + KeyEnd;

    /// <summary>A fruit was destroyed.</summary>
    public void CheckAchieveQuest(int color)
    {
        if (color == CurrentColorIndex) AddProgressInLevel(1);
    }

    protected override void ResetEvent()
    {
        base.ResetEvent();
        Preferences.Current.SetInt(ColorIndexKey, Random.Shared.Next(Colors));
    }
}
