namespace Coppermere.Player;

/// <summary>An event that asks for fruits of one colour, each time another one.</summary>
public abstract class FruitEventController : CollectEventController
{
    private const int Colors = 4; // that all levels have: red, yellow, green and blue

    /// <summary>By the numbers of the board's colours.</summary>
    public int CurrentColorIndex => PreferencesHelper.GetCount(ColorIndexKey, Colors - 1);

    protected abstract string ColorIndexKey { get; }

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
