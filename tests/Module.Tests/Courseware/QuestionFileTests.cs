/*
 * Checks that a statement, a question of type 1 with one stored answer, becomes the two options
 * Yes and No, and that the text in isAnswer decides which is right.
 */
using Kelto.Module.Courseware;

namespace Kelto.Module.Tests;

public sealed class QuestionFileTests
{
    /// <summary>Nobody shall find the right answer by its place.</summary>
    [Theory]
    [InlineData("True", "Yes")]
    [InlineData("False", "No")]
    public void AStatementAlwaysOffersYesFirst(string isTrue, string right)
    {
        var statement = new Vqa { type = 1, answers = [new Answer { isAnswer = isTrue }] };
        Assert.Equal(["Yes", "No"], statement.Options()!.Select(option => option.content));
        Assert.Equal(right, statement.Options()!.Single(option => option.IsRight).content);
    }
}
