namespace NewNameSpace;

/// <summary>A marker that templates may carry. The dialog closes on the notification "QuestionClose".</summary>
[PublicAPI]
public sealed class CloseQuestionCommand : Engine.Component;
