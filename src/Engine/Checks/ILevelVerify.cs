namespace Dovudaz;

/// <summary>Something that a level has to get right.</summary>
public interface ILevelVerify
{
    string Name { get; }

    /// <param name="controller">The level, loaded and not yet played.</param>
    LevelVerifyResult CheckLevel(IGameController controller);
}

/// <summary>What is wrong with a level, in the order in which it was found.</summary>
public sealed class LevelVerifyResult
{
    private readonly List<string> _warnings = [];
    private readonly List<string> _errors = [];

    /// <summary>What may be meant so.</summary>
    public IReadOnlyList<string> WarningMessages => _warnings;

    /// <summary>What can't be played.</summary>
    public IReadOnlyList<string> ErrorMessages => _errors;

    public void AddWarning(string message) => _warnings.Add(message);

    public void AddError(string message) => _errors.Add(message);
}
