/*
 * Whether a paper is opened from its bank or from the book of wrong answers.
 */
namespace Kelto.Module;

public enum ExamOptionMode
{
    Normal,
    Error,
}
