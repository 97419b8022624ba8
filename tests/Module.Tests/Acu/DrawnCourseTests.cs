/*
 * Judges strokes by feeding made-up samples to a DrawnCourse. Course sets up the balls in order,
 * Draw adds a numbered stroke, KeepOnly names the strokes that remain after an undo, and Score is
 * the share of balls passed, or null without a stroke.
 */
using System.Numerics;

namespace Kelto.Module.Tests;

/// <summary>How drawn strokes are judged by the balls along a meridian.</summary>
public sealed class DrawnCourseTests
{
    /// <summary>
    /// Not the limit for a hit: samples 0.012 beside a ball count below, those 0.03 away don't.
    /// </summary>
    private const float Radius = 0.01f;

    /// <summary>Balls stand every 10 cm on the left side; a sample is on its ball or far beside it.</summary>
    [Theory]
    [InlineData(3, 2, 66)]
    [InlineData(10, 7, 70)]
    [InlineData(100, 53, 52)] // as single precision has it
    public void The_score_is_the_share_of_balls_that_a_stroke_passes(int balls, int near, int score)
    {
        DrawnCourse course = Course(balls);
        course.Draw(1, Enumerable.Range(0, balls).Select(i => Ball(i) + new Vector3(0, 0, i < near ? 0 : 0.03f)));
        // The share is cut, not rounded: 2 of 3 balls give 66.
        Assert.Equal(score, course.Score);
    }

    [Fact]
    public void A_stroke_on_the_right_counts_like_its_mirror_image()
    {
        DrawnCourse course = Course(5);
        course.Draw(1, Enumerable.Range(0, 5).Select(i => Ball(i) * new Vector3(-1, 1, 1)));
        Assert.Equal(100, course.Score);
    }

    [Fact]
    public void An_undone_stroke_counts_as_never_drawn_and_gives_back_what_it_took_over()
    {
        DrawnCourse course = Course(4);
        var beside = new Vector3(0, 0, 0.012f);
        course.Draw(1, [Ball(0) + beside, Ball(1) + beside, Ball(2) + (beside * 3), Ball(3) + (beside * 3)]);
        Assert.Equal(50, course.Score);
        course.Draw(2, [Ball(0), Ball(1), Ball(2), Ball(3)]);
        Assert.Equal(100, course.Score);
        // Stroke 2 had taken all four balls; without it stroke 1 has its two back, 2 of 4.
        course.KeepOnly([1]);
        Assert.Equal(50, course.Score);
        course.KeepOnly([]);
        Assert.Null(course.Score);
    }

    [Fact]
    public void Too_few_samples_go_to_the_first_balls()
    {
        DrawnCourse course = Course(5);
        // Two samples are compared with balls 0 and 1, though they lie on 3 and 4.
        course.Draw(1, [Ball(3), Ball(4)]);
        Assert.Equal(0, course.Score);
    }

    private static Vector3 Ball(int index) => new(-0.2f, index / 10f, 0);

    private static DrawnCourse Course(int balls)
    {
        var course = new DrawnCourse();
        for (int i = 0; i < balls; i++)
        {
            course.AddBall(Ball(i), Radius);
        }

        return course;
    }
}
