using System.Numerics;

namespace Coppermere.Stage;

public enum FingerPhase { Began, Moved, Stationary, Ended }

/// <param name="Id">Stays the same until the finger is lifted.</param>
/// <param name="Point">Position in world coordinates.</param>
public readonly record struct Finger(int Id, FingerPhase Phase, Vector2 Point);
