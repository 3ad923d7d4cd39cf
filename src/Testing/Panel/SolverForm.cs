using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>What a tester has asked the automatic player for. Most of it is there again the next time.</summary>
internal sealed class SolverForm
{
    private const string LevelsKey = "Probeboard_Levels", GamesKey = "Probeboard_Games", JobNumberKey = "SolverJobNumber";

    private string? _sheet;

    public string Levels { get; set; } = Preferences.Current.GetString(LevelsKey, $"1-{ThemeInfo.Current.MaxLevel}");

    public string Games { get; set; } = Preferences.Current.GetString(GamesKey, "5");

    /// <summary>The day and the number of the series, unless it gets another name.</summary>
    public string Sheet
    {
        get => _sheet ?? string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyyMMdd}#{Preferences.Current.GetInt(JobNumberKey, 1)}");
        set => _sheet = value;
    }

    public bool IsRandom { get; set; }
    public int RandomCount { get; set; } = 10;
    public bool Advances { get; set; }
    public float Moves { get; set; } = 1;

    public SolverSetting Read() =>
        new(Sheet, Levels, IsRandom, RandomCount, Advances, int.TryParse(Games, CultureInfo.InvariantCulture, out var games) && games > 0 ? games : 1, Moves);

    /// <summary>This series begins: the next one gets a number of its own.</summary>
    public void BeginNext()
    {
        Preferences.Current.SetString(LevelsKey, Levels);
        Preferences.Current.SetString(GamesKey, Games);
        Preferences.Current.SetInt(JobNumberKey, Preferences.Current.GetInt(JobNumberKey, 1) + 1);
        Preferences.Current.Save();
    }
}
