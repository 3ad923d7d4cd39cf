namespace Custom;

/// <summary>Match of a row and a column of three, which creates a colored cross piece. The normal game doesn't use this shape.</summary>
public sealed class CustomCrossMatchCondition() : CrossMatchCondition(hasColor: true);
