namespace Coppermere.Team.Tests;

/// <summary>Error that is simulated for some requests.</summary>
public enum Fault
{
    None,
    RequestLost,
    ResponseLost,
    ResponseLate,
    RequestRepeated,
    ResponseDamaged,
}
