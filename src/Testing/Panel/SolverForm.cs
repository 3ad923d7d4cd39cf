using System.Globalization;
using VelModule.TimeUtility;

namespace VelModule.Probeboard;

/// <summary>Settings of a solver run. They are stored for the next time.</summary>
public sealed class SolverForm
{
    private const string Prefix = "Probeboard_", JobNumberKey = "SolverJobNumber";

    private string _label = Stored.GetString(Prefix + "Label"); // text that the tester can add to the name of each table
    private string? _sheet;

    public string Levels { get; set; } = Stored.GetString(Prefix + nameof(Levels), $"1-{ThemeInfo.Current.MaxLevel}");

    public string Games { get; set; } = Stored.GetString(Prefix + nameof(Games), "5");

    /// <summary>Name of the sheet for the results: by default the date, the number of the run and the tester's label. Testers can replace it.</summary>
    public string Sheet
    {
        get => _sheet ?? DefaultName + _label;
        set => (_sheet, _label) = value.StartsWith(DefaultName, StringComparison.Ordinal) ? (null, value[DefaultName.Length..]) : (value, _label);
    }

    public bool IsRandom { get; set; } = Stored.GetInt(Prefix + nameof(IsRandom)) == 1;
    public int RandomCount { get; set; } = Stored.GetInt(Prefix + nameof(RandomCount), 10);
    public bool Advances { get; set; } = Stored.GetInt(Prefix + nameof(Advances)) == 1;
    public float Moves { get; set; } = Stored.GetFloat(Prefix + nameof(Moves), 1);

    private static Preferences Stored => Preferences.Current;

    private static string DefaultName =>
        string.Create(CultureInfo.InvariantCulture, $"{ServerTime.DeviceTime().ToLocalTime():yyyyMMdd}#{Stored.GetInt(JobNumberKey, 1)}");

    public SolverSetting Read() =>
        new(Sheet, Levels, IsRandom, RandomCount, Advances, int.TryParse(Games, CultureInfo.InvariantCulture, out var games) && games > 0 ? games : 1, Moves);

    /// <summary>Stores the settings, and increases the number that the next run has in its sheet name.</summary>
    public void SaveForNextRun()
    {
        Stored.SetString(Prefix + "Label", _label);
        Stored.SetString(Prefix + nameof(Levels), Levels);
        Stored.SetString(Prefix + nameof(Games), Games);
        Stored.SetInt(Prefix + nameof(IsRandom), IsRandom ? 1 : 0);
        Stored.SetInt(Prefix + nameof(RandomCount), RandomCount);
        Stored.SetInt(Prefix + nameof(Advances), Advances ? 1 : 0);
        Stored.SetFloat(Prefix + nameof(Moves), Moves);
        Stored.SetInt(JobNumberKey, Stored.GetInt(JobNumberKey, 1) + 1);
        Stored.Save();
    }
}
