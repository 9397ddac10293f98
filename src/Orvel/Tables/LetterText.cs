namespace Velmor.Orvel.Tables;

/// <summary>Subject, body and replies of a letter; the replies one a line.</summary>
sealed record LetterText(byte[] Subject, byte[] Body, byte[] Replies);
