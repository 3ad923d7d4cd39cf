namespace Custom;

/// <summary>A row and a column of three leave a colored cross piece. The normal game doesn't use this shape.</summary>
public sealed class CustomCrossMatchCondition() : CrossMatchCondition(hasColor: true);
