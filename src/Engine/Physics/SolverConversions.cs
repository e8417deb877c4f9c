// The solver's types have the same names as ours, so the engine uses these aliases.
global using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;
global using SolverContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;
global using SolverJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;
global using SolverShape = nkast.Aether.Physics2D.Collision.Shapes.Shape;
global using SolverVector = nkast.Aether.Physics2D.Common.Vector2;
using System.Numerics;

namespace Engine;

static class SolverConversions
{
    public static SolverVector ToSolver(this Vector2 v) => new(v.X, v.Y);
    public static Vector2 ToVector(this SolverVector v) => new(v.X, v.Y);
}
