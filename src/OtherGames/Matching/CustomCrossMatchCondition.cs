namespace Custom;

/// <summary>A row and a column of three leave a cross piece in their colour. It is not among the shapes of the swap game.</summary>
public sealed class CustomCrossMatchCondition() : CrossMatchCondition(hasColor: true);
