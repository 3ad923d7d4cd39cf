namespace Tarnwick;

/// <summary>
/// Where it is written down what happens to a <see cref="DataTree"/>: so others see it, and it outlives the program. All of it
/// takes its time, and ends in an <see cref="IOException"/> where it can't be reached.
/// </summary>
public interface IJournal
{
    /// <summary>Keeps all others out, on whatever computer.</summary>
    T Alone<T>(Func<T> work);

    /// <summary>What has been written since the last call.</summary>
    /// <param name="isAnew">Nothing that was read before counts any more.</param>
    IReadOnlyList<string> Read(out bool isAnew);

    /// <summary>Only when alone, after all has been read.</summary>
    /// <param name="line">What has happened.</param>
    /// <param name="sumUp">Gives a line that stands for all that ever happened, when there is too much of it.</param>
    void Write(string line, Func<string> sumUp);

    /// <summary>Says that somebody is here until his program ends.</summary>
    void Enter(string guest);

    bool IsHere(string guest);
}
