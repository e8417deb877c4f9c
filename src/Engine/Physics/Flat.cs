// The solver's types share their names with ours: in this folder its own are called flat.
global using FlatBody = nkast.Aether.Physics2D.Dynamics.Body;
global using FlatContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;
global using FlatJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;
global using FlatShape = nkast.Aether.Physics2D.Collision.Shapes.Shape;
global using FlatVector = nkast.Aether.Physics2D.Common.Vector2;
using System.Numerics;

namespace Engine;

static class Flat
{
    public static FlatVector ToFlat(this Vector2 v) => new(v.X, v.Y);
    public static Vector2 ToVector(this FlatVector v) => new(v.X, v.Y);
}
