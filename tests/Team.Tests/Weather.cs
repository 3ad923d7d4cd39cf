namespace Coppermere.Team.Tests;

/// <summary>Error that is simulated for every third request.</summary>
public enum Weather
{
    Fine,
    QuestionLost,
    AnswerLost,
    AnswerLate,
    QuestionDoubled,
    AnswerDamaged,
}
