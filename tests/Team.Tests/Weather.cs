namespace Coppermere.Team.Tests;

/// <summary>What happens to every third call on its way.</summary>
public enum Weather
{
    Fine,
    QuestionLost,
    AnswerLost,
    AnswerLate,
    QuestionDoubled,
    AnswerDamaged,
}
