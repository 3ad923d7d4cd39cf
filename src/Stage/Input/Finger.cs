using System.Numerics;

namespace Coppermere.Stage;

public enum FingerPhase { Began, Moved, Stationary, Ended }

/// <summary>One of several fingers on a screen that feels them.</summary>
/// <param name="Id">Stays the same from its first touch to its last.</param>
/// <param name="Point">In units of the world.</param>
public readonly record struct Finger(int Id, FingerPhase Phase, Vector2 Point);
